import type { Component } from './component';
import { log } from './log';
import type { Node } from './node';
import { componentsByHook, type FrameHook, frameCounters } from './scheduler';
import type { Timer } from './timers';

type LifecycleHook = FrameHook | 'onLoad' | 'onEnable' | 'onDisable' | 'onDestroy';

/** What the engine needs to know about a component class. */
export interface ComponentTraits {
  readonly name: string;
  readonly order: number;
  /** The hooks that the class implements. All others are empty, so they aren't called. */
  readonly frameHooks: readonly FrameHook[];
}

let count = 0;

/**
 * The engine's internal state of a component. It is a separate object, so that its members can't clash with members of
 * game classes that extend `Component`.
 */
export class ComponentLifecycle {
  readonly id = ++count;
  isValid = true;
  isEnabled = true;
  /** Value of `frameCounters.updatePass` when the component was last enabled, or -1 if it never was. */
  updatePassWhenEnabled = -1;
  timers: Timer[] | null = null;
  private isLoaded = false;
  private isActiveAndEnabled = false;
  private hasStarted = false;

  constructor(
    readonly component: Component,
    readonly traits: ComponentTraits,
  ) {}

  get node(): Node {
    return this.component.node;
  }

  /** Identifies the component in error messages. */
  get debugName(): string {
    return `${this.node} (${this.traits.name})`;
  }

  get enabledInHierarchy(): boolean {
    return this.isEnabled && this.isValid && this.node.activeInHierarchy;
  }

  /** Calls a lifecycle hook. Errors are reported instead of thrown. */
  call(hook: LifecycleHook, dt = 0): void {
    try {
      const result = this.component[hook](dt);
      if (result instanceof Promise) result.catch((error) => log.report(`${this.debugName}, ${hook}`, error));
    } catch (error) {
      log.report(`${this.debugName}, ${hook}`, error);
    }
  }

  /** Calls `onLoad` if the node is active and the hook hasn't run yet. */
  load(): void {
    if (this.isLoaded || !this.isValid || !this.node.activeInHierarchy) return;
    this.isLoaded = true;
    this.call('onLoad');
  }

  enable(): void {
    if (this.isActiveAndEnabled || !this.isLoaded || !this.enabledInHierarchy) return;
    this.isActiveAndEnabled = true;
    this.updatePassWhenEnabled = frameCounters.updatePass;
    for (const hook of this.traits.frameHooks)
      if (hook !== 'start' || !this.hasStarted) componentsByHook[hook].add(this);
    this.setTimersPaused(false);
    this.component.handleEnabledChange(true);
    this.call('onEnable');
  }

  disable(): void {
    if (!this.isActiveAndEnabled) return;
    this.isActiveAndEnabled = false;
    for (const hook of this.traits.frameHooks) componentsByHook[hook].remove(this);
    this.setTimersPaused(true);
    this.component.handleEnabledChange(false);
    this.call('onDisable');
  }

  /** Calls the `start` hook. This happens only once per component. */
  start(): void {
    this.hasStarted = true;
    this.call('start');
  }

  destroy(): void {
    if (!this.isValid) return;
    this.disable();
    this.isValid = false;
    if (this.isLoaded) this.call('onDestroy');
    this.component.handleDestroy();
    this.removeTimers();
  }

  removeTimer(timer: Timer): void {
    timer.isDone = true;
    const index = this.timers?.indexOf(timer) ?? -1;
    if (index >= 0) this.timers!.splice(index, 1);
  }

  removeTimers(): void {
    if (this.timers) for (const timer of this.timers) timer.isDone = true;
    this.timers = null;
  }

  private setTimersPaused(isPaused: boolean): void {
    if (this.timers) for (const timer of this.timers) timer.isPaused = isPaused;
  }
}
