import { assignField } from './assignField';
import type { AnyFields } from './component';
import { type Easing, easingOf } from './easings';
import { pausedTags, RunningTween, running } from './runningTweens';
import {
  BezierStep,
  CallStep,
  copyPoints,
  copySteps,
  FieldStep,
  Parallel,
  Repeat,
  Sequence,
  type Step,
} from './tweenSteps';
import { tracksOf } from './tweenTracks';
import type { Point, Vec2 } from './vec2';

export type TweenFields<T> = { [K in keyof T]?: T[K] extends number ? number : T[K] | Point | number };
export interface TweenOptions {
  easing?: Easing;
}
export interface ShakeOptions {
  /** Strength. */
  lv?: number;
  loopNum?: number;
  scaleTime?: number;
  /** Where the target stands before and after. */
  defaultPos?: Point;
}

const SHAKE_SECONDS = 0.03;
const SHAKE_WAY = [
  [2, 3],
  [-3, -3],
  [8, 2],
  [-8, -3],
  [3, 3],
  [-8, -2],
];

/** A chain of steps that moves the fields of any object over time; nothing runs before `start`. */
// biome-ignore lint/suspicious/noExplicitAny: a tween that is built into another has no target of its own
export class Tween<T extends object = any> {
  private steps: Step[] = [];
  private _tag = 0;
  private run: RunningTween | null = null;

  constructor(private _target: T | null = null) {}

  // ── Steps

  to(seconds: number, fields: TweenFields<T>, options?: TweenOptions): this {
    return this.push(new FieldStep(seconds, easingOf(options?.easing), tracksOf(fields, false)));
  }

  by(seconds: number, fields: TweenFields<T>, options?: TweenOptions): this {
    return this.push(new FieldStep(seconds, easingOf(options?.easing), tracksOf(fields, true)));
  }

  set(fields: TweenFields<T> | AnyFields): this {
    const copies = Object.entries(fields).map(([key, value]) => [key, copyOf(value)] as const);
    return this.push(
      new CallStep((target) => {
        for (const [key, value] of copies) assignField(target, key, value);
      }),
    );
  }

  delay(seconds: number): this {
    return this.push(new FieldStep(seconds, easingOf(), []));
  }

  call(callback: () => void): this {
    return this.push(new CallStep(callback));
  }

  bezierTo(seconds: number, c1: Point, c2: Point, to: Point, options?: TweenOptions): this {
    return this.push(new BezierStep(seconds, easingOf(options?.easing), copyPoints(c1, c2, to), false));
  }

  bezierBy(seconds: number, c1: Point, c2: Point, by: Point, options?: TweenOptions): this {
    return this.push(new BezierStep(seconds, easingOf(options?.easing), copyPoints(c1, c2, by), true));
  }

  destroySelf(): this {
    return this.push(new CallStep((target) => (target as { destroy?(): void }).destroy?.()));
  }

  // ── Structure

  // biome-ignore lint/suspicious/noThenProperty: the game's word for it; nobody awaits a tween
  then(other: Tween): this {
    return this.push(other.asStep());
  }

  sequence(...tweens: Tween[]): this {
    return this.push(new Sequence(tweens.map((tween) => tween.asStep())));
  }

  parallel(...tweens: Tween[]): this {
    return this.push(new Parallel(tweens.map((tween) => tween.asStep())));
  }

  /** Repeats the given tween, or the last step so far. */
  repeat(times: number, tween?: Tween): this {
    const step = tween ? tween.asStep() : this.steps.pop();
    return step ? this.push(new Repeat(step, times)) : this;
  }

  repeatForever(tween?: Tween): this {
    return this.repeat(Number.POSITIVE_INFINITY, tween);
  }

  /** The steps so far become one, which a following repeat repeats whole. */
  union(): this {
    this.steps = [new Sequence(this.steps)];
    return this;
  }

  /** Tweens can be paused and stopped by their tag. */
  tag(tag: number): this {
    this._tag = tag;
    return this;
  }

  // ── Ready-made moves

  /** Acts while building: whatever runs on the target stops now. */
  stopLast(): this {
    if (this._target) Tween.stopAllByTarget(this._target);
    return this;
  }

  /** The bump of a counter that received something. */
  spring(scale = 1): this {
    return this.stopLast()
      .to(0.1, ofNode({ scale: scale + 0.1 }))
      .to(0.1, ofNode({ scale }));
  }

  shake({ lv, loopNum, scaleTime, defaultPos }: ShakeOptions = {}): this {
    const strength = lv || 1;
    const { x, y } = defaultPos ?? (this._target as { position: Vec2 } | null)?.position ?? { x: 0, y: 0 };
    if (defaultPos) this.set({ position: defaultPos });
    for (let round = 0; round < (loopNum || 1); round++) {
      for (const [dx, dy] of SHAKE_WAY) {
        const position = { x: x + dx * strength, y: y + dy * strength };
        this.to(SHAKE_SECONDS * (scaleTime || 1), ofNode({ position }));
      }
    }
    return defaultPos ? this.set({ position: defaultPos }) : this;
  }

  /** For ever to and fro between two points. */
  backForth(from: Point, to: Point, factor = 1): this {
    const seconds = (Math.hypot(to.x - from.x, to.y - from.y) / 500) * factor;
    return this.stopLast()
      .set({ active: true, position: from })
      .to(0.7 * seconds, ofNode({ position: to }), { easing: 'sineInOut' })
      .to(seconds, ofNode({ position: from }), { easing: 'sineInOut' })
      .union()
      .repeatForever();
  }

  // ── Running

  target(target: object): this {
    this._target = target as T;
    return this;
  }

  /** The same steps, with the same target unless another one is given. */
  clone(target?: object): Tween {
    const copy = new Tween(target ?? this._target);
    copy.steps = copySteps(this.steps);
    return copy.tag(this._tag);
  }

  start(): this {
    if (this.run) {
      // The steps may be in use at this moment, when a call starts its own tween anew.
      this.run.stop();
      this.steps = copySteps(this.steps);
    }
    this.run = new RunningTween(this._target ?? {}, this._tag, new Sequence(this.steps));
    return this;
  }

  stop(): this {
    this.run?.stop();
    return this;
  }

  pause(): void {
    if (this.run) this.run.isPaused = true;
  }

  resume(): void {
    if (this.run) this.run.isPaused = false;
  }

  /** 2 = twice as fast. */
  speed(factor: number): void {
    if (this.run) this.run.speed = factor;
  }

  /** Seconds from its beginning to its end. */
  duration(): number {
    return new Sequence(this.steps).duration;
  }

  /** Seconds that it has gone. */
  elapsed(): number {
    return this.run?.elapsed ?? 0;
  }

  /** Goes on from this many seconds after its beginning. */
  goto(seconds: number): void {
    this.run?.goto(seconds);
  }

  /** With its own target, if it has one. */
  private asStep(): Step {
    return new Sequence(copySteps(this.steps), this._target);
  }

  private push(step: Step): this {
    this.steps.push(step);
    return this;
  }

  // ── All at once

  static pauseByTag(tag: number): void {
    pausedTags.add(tag);
  }

  static resumeByTag(tag: number): void {
    pausedTags.delete(tag);
  }

  static setSpeedByTag(tag: number, factor: number): void {
    running.forEach((tween) => {
      if (tween.tag === tag) tween.speed = factor;
    });
  }

  static stopAllByTag(tag: number): void {
    running.forEach((tween) => {
      if (tween.tag === tag) tween.stop();
    });
  }

  static stopAllByTarget(target: object): void {
    RunningTween.forEachOf(target, (tween) => void tween.stop());
  }

  /** Marks the tweens that run now, not the target: a later one runs. */
  static pauseAllByTarget(target: object): void {
    RunningTween.forEachOf(target, (tween) => {
      tween.isPaused = true;
    });
  }

  static resumeAllByTarget(target: object): void {
    RunningTween.forEachOf(target, (tween) => {
      tween.isPaused = false;
    });
  }

  static isRunning(target: object): boolean {
    return RunningTween.isAnyOf(target);
  }
}

/** Ready-made moves are for nodes, whatever type the target was given as. */
function ofNode<T>(fields: { scale: number } | { position: Point }): TweenFields<T> {
  return fields as TweenFields<T>;
}

/** Callers go on using the points that they pass. */
function copyOf(value: AnyFields | undefined): unknown {
  return value?.clone?.() ?? (value?.constructor === Object ? { ...value } : value);
}

export function tween<T extends object>(target?: T): Tween<T> {
  return new Tween<T>(target ?? null);
}
