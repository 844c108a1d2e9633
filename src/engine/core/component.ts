import { ComponentLifecycle, type ComponentTraits } from './componentLifecycle';
import type { EventCallback } from './events';
import type { Node } from './node';
import { type AnyClass, getClassName, getComponentOptions } from './registry';
import { FRAME_HOOKS, RepeatCount } from './scheduler';
import { startTimer } from './timers';

// biome-ignore lint/suspicious/noExplicitAny: every component class has its own constructor arguments
export type ComponentClass<T extends Component = Component> = abstract new (...args: any[]) => T;
// biome-ignore lint/suspicious/noExplicitAny: the types depend on the object to which the fields are assigned
export type AnyFields = Record<string, any>;

const traitsByClass = new Map<AnyClass, ComponentTraits>();

/** Adds behaviour to a node. The lifecycle methods are empty here, so subclasses can always call `super.onLoad()`. */
export class Component {
  /** The component's internal state. Only the engine may use it. */
  readonly lifecycle = new ComponentLifecycle(this, getComponentTraits(this.constructor));
  /** The component's node. It is set when the component is added to the node, and stays the same afterwards. */
  readonly node: Node = null!;

  onLoad(): void {}
  onEnable(): void {}
  /** Called once, before the first `update`. */
  start(): void | Promise<void> {}
  update(_dt: number): void {}
  lateUpdate(_dt: number): void {}
  onDisable(): void {}
  onDestroy(): void {}

  get isValid(): boolean {
    return this.lifecycle.isValid;
  }

  /** The node's name followed by the component's class name, for example "Hero<Sprite>". */
  get name(): string {
    return `${this.node.name}<${this.lifecycle.traits.name}>`;
  }

  get uuid(): string {
    return `component-${this.lifecycle.id}`;
  }

  get enabled(): boolean {
    return this.lifecycle.isEnabled;
  }

  set enabled(on: boolean) {
    this.lifecycle.isEnabled = on;
    if (on) this.lifecycle.enable();
    else this.lifecycle.disable();
  }

  get enabledInHierarchy(): boolean {
    return this.lifecycle.enabledInHierarchy;
  }

  /**
   * Destroys the component immediately, whereas `Node.destroy` waits until the end of the frame. The component is
   * removed from its node before its hooks run, so that the hooks can't affect a component that replaces it.
   */
  destroy(): void {
    if (!this.isValid) return;
    this.node.detachComponent(this);
    this.lifecycle.destroy();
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
   * Calls the callback every `interval` seconds, or every frame if the interval is 0. The first call happens after
   * `delay` seconds or, without a delay, after one interval. `repeat` is the number of calls after the first one.
   */
  schedule(
    callback: (dt: number) => void,
    interval?: number,
    repeat: number = RepeatCount.FOREVER,
    delay?: number,
  ): void {
    const runs = Number.isNaN(repeat) ? RepeatCount.FOREVER : repeat;
    if (runs < 0 || !this.isValid) return;
    startTimer(this.lifecycle, callback, Math.max(0, interval || 0), runs + 1, delay || 0);
  }

  /** Calls the callback once after `delay` seconds, but never in the current frame. */
  scheduleOnce(callback: () => void, delay?: number): void {
    this.schedule(callback, 0, 0, delay);
  }

  unschedule(callback: EventCallback): void {
    const { timers } = this.lifecycle;
    if (!timers) return;
    for (let i = timers.length - 1; i >= 0; i--) {
      if (timers[i].callback === callback) this.lifecycle.removeTimer(timers[i]);
    }
  }

  unscheduleAllCallbacks(): void {
    this.lifecycle.removeTimers();
  }

  /** Assigns all given fields. Unlike `Node.setAttribute`, this doesn't copy vectors. */
  setAttribute(fields: AnyFields): this {
    Object.assign(this, fields);
    return this;
  }

  /**
   * Called when the component is enabled or disabled. Some of the engine's classes use this instead of `onEnable`,
   * because subclasses may forget to call `super.onEnable()`.
   */
  handleEnabledChange(_on: boolean): void {}
  /** Called when the component is destroyed. Unlike `onDestroy`, this is also called if `onLoad` never ran. */
  handleDestroy(): void {}
}

function getComponentTraits(type: AnyClass): ComponentTraits {
  let traits = traitsByClass.get(type);
  if (!traits) {
    traits = {
      name: getClassName(type),
      order: getComponentOptions(type).order ?? 0,
      frameHooks: FRAME_HOOKS.filter((hook) => type.prototype[hook] !== Component.prototype[hook]),
    };
    traitsByClass.set(type, traits);
  }
  return traits;
}
