import { ComponentLife } from './componentLife';
import type { Handler } from './events';
import type { Node } from './node';
import { Scheduler } from './scheduler';
import { startTimer } from './timers';

// biome-ignore lint/suspicious/noExplicitAny: constructors of components differ, and nobody calls them here
export type ComponentClass<T extends Component = Component> = abstract new (...args: any[]) => T;
// biome-ignore lint/suspicious/noExplicitAny: a record of fields of whatever it is given to
export type AnyFields = Record<string, any>;

/** Behaviour of one node. Its hooks are empty here, so that `super.onLoad()` always works. */
export class Component {
  /** For the engine only. */
  readonly engineLife = new ComponentLife(this);

  onLoad(): void {}
  onEnable(): void {}
  /** Once, before the first `update`. */
  start(): void | Promise<void> {}
  update(_dt: number): void {}
  lateUpdate(_dt: number): void {}
  onDisable(): void {}
  onDestroy(): void {}

  get node(): Node {
    return this.engineLife.node!;
  }

  get isValid(): boolean {
    return this.engineLife.isValid;
  }

  /** Node name + "<" + class name + ">". */
  get name(): string {
    return `${this.node.name}<${this.engineLife.traits.name}>`;
  }

  get uuid(): string {
    return `component-${this.engineLife.id}`;
  }

  get enabled(): boolean {
    return this.engineLife.isEnabled;
  }

  set enabled(on: boolean) {
    this.engineLife.isEnabled = on;
    if (on) this.engineLife.enable();
    else this.engineLife.disable();
  }

  get enabledInHierarchy(): boolean {
    return this.engineLife.mayRun;
  }

  /** At once: it leaves all look-ups before its hooks run, so they cannot hit a replacement. */
  destroy(): void {
    if (!this.isValid) return;
    this.node.dropComponent(this);
    this.engineLife.end();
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
    startTimer(this.engineLife, callback, Math.max(0, interval || 0), runs + 1, delay || 0);
  }

  /** Always in a later frame. */
  scheduleOnce(callback: () => void, delay?: number): void {
    this.schedule(callback, 0, 0, delay);
  }

  unschedule(callback: Handler): void {
    const { timers } = this.engineLife;
    if (!timers) return;
    for (let i = timers.length - 1; i >= 0; i--) {
      if (timers[i].callback === callback) this.engineLife.endTimer(timers[i]);
    }
  }

  unscheduleAllCallbacks(): void {
    this.engineLife.endTimers();
  }

  /** Plain assignment of every entry. */
  setAttribute(fields: AnyFields): this {
    Object.assign(this, fields);
    return this;
  }

  /** For the engine's own classes: what has to happen even when a subclass forgets `super.onEnable()`. */
  engineSwitched(_on: boolean): void {}
  /** At its end, also when it never loaded: then it has no `onDestroy`. */
  engineEnded(): void {}
}
