import type { Handler } from './events';
import { log } from './log';
import type { Node } from './node';
import { type AnyClass, classNameOf, optionsOf } from './registry';
import { clock, hookLists, Scheduler } from './scheduler';
import { startTimer, type Timer } from './timers';

// biome-ignore lint/suspicious/noExplicitAny: constructors of components differ, and nobody calls them here
export type ComponentClass<T extends Component = Component> = abstract new (...args: any[]) => T;
// biome-ignore lint/suspicious/noExplicitAny: a record of fields of whatever it is given to
export type AnyFields = Record<string, any>;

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

/** Behaviour of one node. Its hooks are empty here, so that `super.onLoad()` always works. */
export class Component {
  /** The update pass within which it was enabled. */
  enabledInPass = -1;
  /** While its node is copied: the component's copy. */
  twin: Component | null = null;
  private _node: Node | null = null;
  private _isValid = true;
  private readonly id = ++count;
  private _traits: Traits | null = null;
  private _enabled = true;
  private isLoaded = false;
  private isRunning = false;
  private isStarted = false;
  private timers: Timer[] | null = null;

  onLoad(): void {}
  onEnable(): void {}
  /** Once, before the first `update`. */
  start(): void | Promise<void> {}
  update(_dt: number): void {}
  lateUpdate(_dt: number): void {}
  onDisable(): void {}
  onDestroy(): void {}

  get node(): Node {
    return this._node!;
  }

  get isValid(): boolean {
    return this._isValid;
  }

  /** Node name + "<" + class name + ">". */
  get name(): string {
    return `${this.node.name}<${this.traits.name}>`;
  }

  get uuid(): string {
    return `component-${this.id}`;
  }

  get enabled(): boolean {
    return this._enabled;
  }

  set enabled(on: boolean) {
    this._enabled = on;
    if (on) this.enable();
    else this.disable();
  }

  get enabledInHierarchy(): boolean {
    return this._enabled && this._isValid && this._node!.activeInHierarchy;
  }

  /** At once: it leaves all look-ups before its hooks run, so they cannot hit a replacement. */
  destroy(): void {
    if (!this._isValid) return;
    this.node.dropComponent(this);
    this.disable();
    this.end();
  }

  getComponent<T extends Component>(type: ComponentClass<T>): T | null;
  getComponent(type: string): Component | null;
  getComponent(type: ComponentClass | string): Component | null {
    return this.node.getComponent(type as string);
  }

  addComponent<T extends Component>(type: new () => T): T {
    return this.node.addComponent(type);
  }

  /** Interval 0 = every frame; `repeat` = extra runs; the first run comes after one interval or the delay. */
  schedule(
    callback: (dt: number) => void,
    interval?: number,
    repeat: number = Scheduler.FOREVER,
    delay?: number,
  ): void {
    const runs = Number.isNaN(repeat) ? Scheduler.FOREVER : repeat;
    if (runs < 0 || !this.isValid) return;
    const timer = startTimer(this, callback, Math.max(0, interval || 0), runs + 1, delay || 0);
    this.timers ??= [];
    this.timers.push(timer);
  }

  /** Always in a later frame. */
  scheduleOnce(callback: () => void, delay?: number): void {
    this.schedule(callback, 0, 0, delay);
  }

  unschedule(callback: Handler): void {
    const { timers } = this;
    if (!timers) return;
    for (let i = timers.length - 1; i >= 0; i--) {
      if (timers[i].callback === callback) this.forgetTimer(timers[i]);
    }
  }

  unscheduleAllCallbacks(): void {
    if (this.timers) for (const timer of this.timers) timer.isOver = true;
    this.timers = null;
  }

  forgetTimer(timer: Timer): void {
    timer.isOver = true;
    const at = this.timers?.indexOf(timer) ?? -1;
    if (at >= 0) this.timers!.splice(at, 1);
  }

  /** Plain assignment of every entry. */
  setAttribute(fields: AnyFields): this {
    Object.assign(this, fields);
    return this;
  }

  get traits(): Traits {
    this._traits ??= readTraits(this.constructor);
    return this._traits;
  }

  /** Names the component in error reports. */
  get where(): string {
    return `${this.node.path} (${this.traits.name})`;
  }

  /** Runs a hook; an error in it is reported and ends only this hook. */
  call(hook: Hook, dt = 0): void {
    try {
      const pending = this[hook](dt);
      if (pending) pending.catch((error) => log.report(`${this.where}, ${hook}`, error));
    } catch (error) {
      log.report(`${this.where}, ${hook}`, error);
    }
  }

  join(node: Node): void {
    this._node = node;
  }

  /** Its node is active for the first time. */
  load(): void {
    if (this.isLoaded || !this._isValid || !this.node.activeInHierarchy) return;
    this.isLoaded = true;
    this.call('onLoad');
  }

  enable(): void {
    if (this.isRunning || !this.isLoaded || !this.enabledInHierarchy) return;
    this.isRunning = true;
    this.enabledInPass = clock.pass;
    const { traits } = this;
    if (traits.hasStart && !this.isStarted) hookLists.start.add(this);
    if (traits.hasUpdate) hookLists.update.add(this);
    if (traits.hasLateUpdate) hookLists.lateUpdate.add(this);
    this.holdTimers(false);
    this.onRunning(true);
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
    this.onRunning(false);
    this.call('onDisable');
  }

  /** The `start` hook, once in the component's life. */
  begin(): void {
    this.isStarted = true;
    this.call('start');
  }

  /** The component is gone for good. */
  end(): void {
    if (!this._isValid) return;
    this._isValid = false;
    if (this.isLoaded) this.call('onDestroy');
    this.unscheduleAllCallbacks();
  }

  /** The engine's own part of enabling and disabling, which subclasses of the game cannot forget. */
  protected onRunning(_on: boolean): void {}

  private holdTimers(held: boolean): void {
    if (this.timers) for (const timer of this.timers) timer.isHeld = held;
  }
}

function readTraits(type: AnyClass): Traits {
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
