import { ComponentLifecycle, type ComponentTraits, type LifecycleHook } from './componentLifecycle';
import type { EventCallback } from './events';
import type { Node } from './node';
import { type AnyClass, getClassName, getComponentOptions } from './registry';
import { Scheduler } from './scheduler';
import { startTimer } from './timers';

// biome-ignore lint/suspicious/noExplicitAny: component constructors differ, and none is called through this type
export type ComponentClass<T extends Component = Component> = abstract new (...args: any[]) => T;
// biome-ignore lint/suspicious/noExplicitAny: the fields depend on the object that they are assigned to
export type AnyFields = Record<string, any>;

const traitsByClass = new Map<AnyClass, ComponentTraits>();

/** Adds behaviour to a node. The lifecycle methods are empty here, so subclasses can always call `super.onLoad()`. */
export class Component {
  /** Internal state, for the engine only. */
  readonly engineLifecycle = new ComponentLifecycle(this, getTraits(this.constructor));

  onLoad(): void {}
  onEnable(): void {}
  /** Called once, before the first `update`. */
  start(): void | Promise<void> {}
  update(_dt: number): void {}
  lateUpdate(_dt: number): void {}
  onDisable(): void {}
  onDestroy(): void {}

  get node(): Node {
    return this.engineLifecycle.node!;
  }

  get isValid(): boolean {
    return this.engineLifecycle.isValid;
  }

  /** For example "Hero<Sprite>": the node's name and the class name. */
  get name(): string {
    return `${this.node.name}<${this.engineLifecycle.traits.name}>`;
  }

  get uuid(): string {
    return `component-${this.engineLifecycle.id}`;
  }

  get enabled(): boolean {
    return this.engineLifecycle.isEnabled;
  }

  set enabled(on: boolean) {
    this.engineLifecycle.isEnabled = on;
    if (on) this.engineLifecycle.enable();
    else this.engineLifecycle.disable();
  }

  get enabledInHierarchy(): boolean {
    return this.engineLifecycle.enabledInHierarchy;
  }

  /**
   * Destroys the component immediately, unlike `Node.destroy`. It is removed from its node before its hooks run, so
   * they can't affect a component that replaces it.
   */
  destroy(): void {
    if (!this.isValid) return;
    this.node.detachComponent(this);
    this.engineLifecycle.destroy();
  }

  getComponent<T extends Component>(type: ComponentClass<T>): T | null;
  getComponent(type: string): Component | null;
  getComponent(type: ComponentClass | string): Component | null {
    return this.node.getComponent(type as string);
  }

  addComponent<T extends Component>(type: new () => T): T {
    return this.node.addComponent(type);
  }

  /**
   * Calls the callback every `interval` seconds, or every frame if the interval is 0. The first call comes after
   * `delay` seconds if there is a delay, otherwise after one interval. `repeat` is the number of further calls.
   */
  schedule(
    callback: (dt: number) => void,
    interval?: number,
    repeat: number = Scheduler.FOREVER,
    delay?: number,
  ): void {
    const runs = Number.isNaN(repeat) ? Scheduler.FOREVER : repeat;
    if (runs < 0 || !this.isValid) return;
    startTimer(this.engineLifecycle, callback, Math.max(0, interval || 0), runs + 1, delay || 0);
  }

  /** Calls the callback once, after `delay` seconds but never in the current frame. */
  scheduleOnce(callback: () => void, delay?: number): void {
    this.schedule(callback, 0, 0, delay);
  }

  unschedule(callback: EventCallback): void {
    const { timers } = this.engineLifecycle;
    if (!timers) return;
    for (let i = timers.length - 1; i >= 0; i--) {
      if (timers[i].callback === callback) this.engineLifecycle.removeTimer(timers[i]);
    }
  }

  unscheduleAllCallbacks(): void {
    this.engineLifecycle.removeTimers();
  }

  /** Assigns the fields as they are. Unlike `Node.setAttribute`, this doesn't copy vectors. */
  setAttribute(fields: AnyFields): this {
    Object.assign(this, fields);
    return this;
  }

  /**
   * Called when the component is enabled or disabled. The engine's own classes use this instead of `onEnable`, because
   * subclasses may forget to call `super.onEnable()`.
   */
  internalOnEnabledChange(_on: boolean): void {}
  /** Called when the component is destroyed, even if it was never loaded and so has no `onDestroy`. */
  internalOnDestroy(): void {}
}

function getTraits(type: AnyClass): ComponentTraits {
  let traits = traitsByClass.get(type);
  if (!traits) {
    const has = (hook: LifecycleHook) => type.prototype[hook] !== Component.prototype[hook];
    traits = {
      name: getClassName(type),
      order: getComponentOptions(type).order ?? 0,
      hasStart: has('start'),
      hasUpdate: has('update'),
      hasLateUpdate: has('lateUpdate'),
    };
    traitsByClass.set(type, traits);
  }
  return traits;
}
