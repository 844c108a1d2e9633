import { Component } from './component';
import { log } from './log';
import type { Node } from './node';
import { type AnyClass, classNameOf, optionsOf } from './registry';
import { clock, hookLists } from './scheduler';
import type { Timer } from './timers';

type Hook = 'onLoad' | 'onEnable' | 'start' | 'update' | 'lateUpdate' | 'onDisable' | 'onDestroy';

/** What the engine needs to know of a component class. */
interface Traits {
  readonly name: string;
  readonly order: number;
  readonly hasStart: boolean;
  readonly hasUpdate: boolean;
  readonly hasLateUpdate: boolean;
}

const traitsOfClass = new Map<AnyClass, Traits>();
let count = 0;

/** The engine's side of a component, kept apart so that game classes are free in their names. */
export class ComponentLife {
  readonly id = ++count;
  readonly traits: Traits;
  node: Node | null = null;
  isValid = true;
  isEnabled = true;
  /** The update pass within which it was enabled. */
  enabledInPass = -1;
  /** While its node is copied: the component's copy. */
  twin: Component | null = null;
  timers: Timer[] | null = null;
  private isLoaded = false;
  private isRunning = false;
  private isStarted = false;

  constructor(readonly component: Component) {
    this.traits = traitsOf(component.constructor);
  }

  /** Names the component in error reports. */
  get where(): string {
    return `${this.node} (${this.traits.name})`;
  }

  get mayRun(): boolean {
    return this.isEnabled && this.isValid && this.node!.activeInHierarchy;
  }

  /** Runs a hook; an error in it is reported and ends only this hook. */
  call(hook: Hook, dt = 0): void {
    try {
      const pending = this.component[hook](dt);
      if (pending instanceof Promise) pending.catch((error) => log.report(`${this.where}, ${hook}`, error));
    } catch (error) {
      log.report(`${this.where}, ${hook}`, error);
    }
  }

  /** Its node is active for the first time. */
  load(): void {
    if (this.isLoaded || !this.isValid || !this.node!.activeInHierarchy) return;
    this.isLoaded = true;
    this.call('onLoad');
  }

  enable(): void {
    if (this.isRunning || !this.isLoaded || !this.mayRun) return;
    this.isRunning = true;
    this.enabledInPass = clock.pass;
    const { traits } = this;
    if (traits.hasStart && !this.isStarted) hookLists.start.add(this);
    if (traits.hasUpdate) hookLists.update.add(this);
    if (traits.hasLateUpdate) hookLists.lateUpdate.add(this);
    this.holdTimers(false);
    this.component.engineSwitched(true);
    this.call('onEnable');
  }

  disable(): void {
    if (!this.isRunning) return;
    this.isRunning = false;
    const { traits } = this;
    if (traits.hasStart && !this.isStarted) hookLists.start.remove(this);
    if (traits.hasUpdate) hookLists.update.remove(this);
    if (traits.hasLateUpdate) hookLists.lateUpdate.remove(this);
    this.holdTimers(true);
    this.component.engineSwitched(false);
    this.call('onDisable');
  }

  /** The `start` hook, once in the component's life. */
  start(): void {
    this.isStarted = true;
    this.call('start');
  }

  /** The component is gone for good. */
  end(): void {
    if (!this.isValid) return;
    this.disable();
    this.isValid = false;
    if (this.isLoaded) this.call('onDestroy');
    this.component.engineEnded();
    this.endTimers();
  }

  endTimer(timer: Timer): void {
    timer.isOver = true;
    const at = this.timers?.indexOf(timer) ?? -1;
    if (at >= 0) this.timers!.splice(at, 1);
  }

  endTimers(): void {
    if (this.timers) for (const timer of this.timers) timer.isOver = true;
    this.timers = null;
  }

  private holdTimers(held: boolean): void {
    if (this.timers) for (const timer of this.timers) timer.isHeld = held;
  }
}

function traitsOf(type: AnyClass): Traits {
  let traits = traitsOfClass.get(type);
  if (!traits) {
    const has = (hook: Hook) => type.prototype[hook] !== Component.prototype[hook];
    traits = {
      name: classNameOf(type),
      order: optionsOf(type).order ?? 0,
      hasStart: has('start'),
      hasUpdate: has('update'),
      hasLateUpdate: has('lateUpdate'),
    };
    traitsOfClass.set(type, traits);
  }
  return traits;
}
