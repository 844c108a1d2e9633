import { assignField } from './assignField';
import type { AnyFields } from './component';
import { type Easing, toEasingFunction } from './easings';
import { pausedTweenTags, RunningTween, runningTweens } from './runningTweens';
import {
  BezierMoveStep,
  CallbackStep,
  copyPoints,
  copySteps,
  ParallelSteps,
  PropertyTweenStep,
  RepeatedStep,
  SequentialSteps,
  type Step,
} from './tweenSteps';
import { createPropertyTracks } from './tweenTracks';
import type { Point, Vec2 } from './vec2';

export type TweenFields<T> = { [K in keyof T]?: T[K] extends number ? number : T[K] | Point | number };
export interface TweenOptions {
  easing?: Easing;
}
export interface ShakeOptions {
  /** Strength factor. Default: 1. */
  lv?: number;
  loopNum?: number;
  scaleTime?: number;
  /** The position where the shaking begins and ends. */
  defaultPos?: Point;
}

const SHAKE_STEP_SECONDS = 0.03;
const SHAKE_OFFSETS = [
  [2, 3],
  [-3, -3],
  [8, 2],
  [-8, -3],
  [3, 3],
  [-8, -2],
];

/** A chain of steps that change the fields of any object over time. Nothing happens until `start` is called. */
// biome-ignore lint/suspicious/noExplicitAny: a tween without a target can be a step of any other tween
export class Tween<T extends object = any> {
  private steps: Step[] = [];
  private _tag = 0;
  private runningTween: RunningTween | null = null;

  constructor(private readonly target: T | null = null) {}

  // ── Adding steps

  to(seconds: number, fields: TweenFields<T>, options?: TweenOptions): this {
    return this.push(
      new PropertyTweenStep(seconds, toEasingFunction(options?.easing), createPropertyTracks(fields, false)),
    );
  }

  by(seconds: number, fields: TweenFields<T>, options?: TweenOptions): this {
    return this.push(
      new PropertyTweenStep(seconds, toEasingFunction(options?.easing), createPropertyTracks(fields, true)),
    );
  }

  set(fields: TweenFields<T> | AnyFields): this {
    const copies = Object.entries(fields).map(([key, value]) => [key, copyValue(value)] as const);
    return this.push(
      new CallbackStep((target) => {
        for (const [key, value] of copies) assignField(target, key, value);
      }),
    );
  }

  delay(seconds: number): this {
    return this.push(new PropertyTweenStep(seconds, toEasingFunction(), []));
  }

  call(callback: () => void): this {
    return this.push(new CallbackStep(callback));
  }

  bezierTo(seconds: number, c1: Point, c2: Point, to: Point, options?: TweenOptions): this {
    return this.push(
      new BezierMoveStep(seconds, toEasingFunction(options?.easing), copyPoints(c1, c2, to), false),
    );
  }

  bezierBy(seconds: number, c1: Point, c2: Point, by: Point, options?: TweenOptions): this {
    return this.push(
      new BezierMoveStep(seconds, toEasingFunction(options?.easing), copyPoints(c1, c2, by), true),
    );
  }

  destroySelf(): this {
    return this.push(new CallbackStep((target) => (target as { destroy?(): void }).destroy?.()));
  }

  // ── Combining tweens

  append(other: Tween): this {
    return this.push(other.toStep());
  }

  sequence(...tweens: Tween[]): this {
    return this.push(new SequentialSteps(tweens.map((tween) => tween.toStep())));
  }

  parallel(...tweens: Tween[]): this {
    return this.push(new ParallelSteps(tweens.map((tween) => tween.toStep())));
  }

  /** Repeats the given tween. Without a tween, repeats the last step. */
  repeat(times: number, tween?: Tween): this {
    const step = tween ? tween.toStep() : this.steps.pop();
    return step ? this.push(new RepeatedStep(step, times)) : this;
  }

  repeatForever(tween?: Tween): this {
    return this.repeat(Number.POSITIVE_INFINITY, tween);
  }

  /** Combines all steps so far into one, so that `repeat` repeats all of them. */
  union(): this {
    this.steps = [new SequentialSteps(this.steps)];
    return this;
  }

  /** Sets a tag, by which several tweens can be paused or stopped together. */
  tag(tag: number): this {
    this._tag = tag;
    return this;
  }

  // ── Ready-made animations

  /** Stops all running tweens of the target. This happens immediately, even if this tween starts later. */
  stopLast(): this {
    if (this.target) Tween.stopTweensOf(this.target);
    return this;
  }

  /** Adds a short bounce, for example for a counter that has increased. */
  spring(scale = 1): this {
    return this.stopLast()
      .to(0.1, asTweenFields({ scale: scale + 0.1 }))
      .to(0.1, asTweenFields({ scale }));
  }

  shake({ lv, loopNum, scaleTime, defaultPos }: ShakeOptions = {}): this {
    const strength = lv || 1;
    const { x, y } = defaultPos ?? (this.target as { position: Vec2 } | null)?.position ?? { x: 0, y: 0 };
    if (defaultPos) this.set({ position: defaultPos });
    for (let round = 0; round < (loopNum || 1); round++) {
      for (const [dx, dy] of SHAKE_OFFSETS) {
        const position = { x: x + dx * strength, y: y + dy * strength };
        this.to(SHAKE_STEP_SECONDS * (scaleTime || 1), asTweenFields({ position }));
      }
    }
    return defaultPos ? this.set({ position: defaultPos }) : this;
  }

  /** Moves the target back and forth between two points forever. */
  backForth(from: Point, to: Point, factor = 1): this {
    const seconds = (Math.hypot(to.x - from.x, to.y - from.y) / 500) * factor;
    return this.stopLast()
      .set({ active: true, position: from })
      .to(0.7 * seconds, asTweenFields({ position: to }), { easing: 'sineInOut' })
      .to(seconds, asTweenFields({ position: from }), { easing: 'sineInOut' })
      .union()
      .repeatForever();
  }

  // ── Controlling the tween

  start(): this {
    if (this.runningTween) {
      // A callback in one of the steps may be restarting this tween. Copy the steps, because the old ones are still in
      // use.
      this.runningTween.stop();
      this.steps = copySteps(this.steps);
    }
    this.runningTween = new RunningTween(this.target ?? {}, this._tag, new SequentialSteps(this.steps));
    return this;
  }

  stop(): this {
    this.runningTween?.stop();
    return this;
  }

  pause(): void {
    if (this.runningTween) this.runningTween.isPaused = true;
  }

  resume(): void {
    if (this.runningTween) this.runningTween.isPaused = false;
  }

  /** Sets the speed of the running tween. At 2, it runs twice as fast. */
  speed(factor: number): void {
    if (this.runningTween) this.runningTween.speed = factor;
  }

  /** Returns the total length in seconds. */
  duration(): number {
    return new SequentialSteps(this.steps).duration;
  }

  /** Returns the current position in the tween, in seconds from its beginning. */
  elapsed(): number {
    return this.runningTween?.elapsed ?? 0;
  }

  /** Jumps to a position in the running tween, in seconds from its beginning. */
  goto(seconds: number): void {
    this.runningTween?.goto(seconds);
  }

  /**
   * Converts the tween to a single step of another tween. If this tween has its own target, the step keeps that target.
   */
  private toStep(): Step {
    return new SequentialSteps(copySteps(this.steps), this.target);
  }

  private push(step: Step): this {
    this.steps.push(step);
    return this;
  }

  // ── Controlling several tweens

  static pauseByTag(tag: number): void {
    pausedTweenTags.add(tag);
  }

  static resumeByTag(tag: number): void {
    pausedTweenTags.delete(tag);
  }

  static setSpeedByTag(tag: number, factor: number): void {
    runningTweens.forEach((tween) => {
      if (tween.tag === tag) tween.speed = factor;
    });
  }

  static stopAllByTag(tag: number): void {
    runningTweens.forEach((tween) => {
      if (tween.tag === tag) tween.stop();
    });
  }

  static stopTweensOf(target: object): void {
    RunningTween.forEachTweenOf(target, (tween) => void tween.stop());
  }

  /** Pauses all running tweens of the target. Tweens that start later aren't affected. */
  static pauseTweensOf(target: object): void {
    RunningTween.forEachTweenOf(target, (tween) => {
      tween.isPaused = true;
    });
  }

  static resumeTweensOf(target: object): void {
    RunningTween.forEachTweenOf(target, (tween) => {
      tween.isPaused = false;
    });
  }
}

/**
 * Casts node fields to the type that `to` expects. Ready-made animations need this, because the type of their target is
 * unknown.
 */
function asTweenFields<T>(fields: { scale: number } | { position: Point }): TweenFields<T> {
  return fields as TweenFields<T>;
}

/** Copies vectors, colours and plain objects, because callers may change them later. */
function copyValue(value: AnyFields | undefined): unknown {
  return value?.clone?.() ?? (value?.constructor === Object ? { ...value } : value);
}

export function tween<T extends object>(target?: T): Tween<T> {
  return new Tween<T>(target ?? null);
}
