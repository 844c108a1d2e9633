import { log } from './log';
import { TIME_TOLERANCE_SECONDS } from './scheduler';
import type { PropertyTrack } from './tweenTracks';
import { type Point, Vec2 } from './vec2';

/** The state of a running tween that its steps need. */
export interface TweenState {
  isDone: boolean;
  /** Stops the tween if its target has been destroyed. */
  checkTarget(): void;
}

/**
 * Returned by `advance` if the step is still running. Otherwise, `advance` returns the remaining seconds, which the
 * next step can use.
 */
export const STEP_NOT_FINISHED = -1;

export abstract class Step {
  protected target: object = this;
  /** Total length in seconds. */
  abstract readonly duration: number;

  /** Starts the step. The target's current values become the initial values. */
  begin(target: object): void {
    this.target = target;
  }

  abstract advance(dt: number, tween: TweenState): number;
  abstract copy(): Step;
}

/** A step that takes time. In each frame, it applies its current progress to the target. */
abstract class TimedStep extends Step {
  private elapsed = 0;
  /** Progress at the end of the step. This is the last value of the easing function without its rounding error. */
  private readonly end: number;

  constructor(
    readonly duration: number,
    protected readonly easing: (t: number) => number,
  ) {
    super();
    const end = easing(1);
    this.end = Math.abs(end - 1) < 1e-9 ? 1 : end;
  }

  override begin(target: object): void {
    super.begin(target);
    this.elapsed = 0;
  }

  advance(dt: number): number {
    this.elapsed += dt;
    const isDone = this.elapsed + TIME_TOLERANCE_SECONDS >= this.duration;
    this.applyProgress(isDone ? this.end : this.easing(this.elapsed / this.duration));
    return isDone ? Math.max(0, this.elapsed - this.duration) : STEP_NOT_FINISHED;
  }

  protected abstract applyProgress(progress: number): void;
}

/** Changes fields to the given values or, if relative, by the given amounts. */
export class PropertyTweenStep extends TimedStep {
  constructor(
    duration: number,
    easing: (t: number) => number,
    private readonly tracks: readonly PropertyTrack[],
  ) {
    super(duration, easing);
  }

  override begin(target: object): void {
    super.begin(target);
    for (const track of this.tracks) track.recordStartValues(target);
  }

  protected applyProgress(progress: number): void {
    const { tracks } = this;
    for (let i = 0; i < tracks.length; i++) tracks[i].applyProgress(this.target, progress);
  }

  copy(): Step {
    return new PropertyTweenStep(
      this.duration,
      this.easing,
      this.tracks.map((track) => track.copy()),
    );
  }
}

/**
 * Moves the target along a cubic Bézier curve. If `isRelative` is true, the points are offsets from the initial
 * position.
 */
export class BezierMoveStep extends TimedStep {
  declare protected target: { position: Vec2 };
  private readonly startPosition = new Vec2();
  private readonly appliedOffset = new Vec2();

  constructor(
    duration: number,
    easing: (t: number) => number,
    private readonly points: readonly Vec2[],
    private readonly isRelative: boolean,
  ) {
    super(duration, easing);
  }

  override begin(target: object): void {
    super.begin(target);
    if (!this.isRelative) this.startPosition.set(this.target.position);
    this.appliedOffset.setVal(0, 0);
  }

  protected applyProgress(t: number): void {
    const [c1, c2, to] = this.points;
    const rest = 1 - t;
    const weight1 = 3 * rest * rest * t;
    const weight2 = 3 * rest * t * t;
    const weight3 = t * t * t;
    const totalWeight = weight1 + weight2 + weight3;
    const x = weight1 * c1.x + weight2 * c2.x + weight3 * to.x - totalWeight * this.startPosition.x;
    const y = weight1 * c1.y + weight2 * c2.y + weight3 * to.y - totalWeight * this.startPosition.y;
    const { position } = this.target;
    // Add only the difference from the previous frame, so that other code can move the target at the same time.
    position.setVal(position.x + x - this.appliedOffset.x, position.y + y - this.appliedOffset.y);
    this.appliedOffset.setVal(x, y);
    this.target.position = position;
  }

  copy(): Step {
    return new BezierMoveStep(this.duration, this.easing, this.points, this.isRelative);
  }
}

/** Calls a function each time the tween reaches this step. */
export class CallbackStep extends Step {
  readonly duration = 0;

  constructor(private readonly action: (target: object) => void) {
    super();
  }

  advance(dt: number, tween: TweenState): number {
    try {
      this.action(this.target);
    } catch (error) {
      log.report(`Tween call on ${this.target}`, error);
    }
    tween.checkTarget();
    return dt;
  }

  copy(): Step {
    return new CallbackStep(this.action);
  }
}

/** Runs steps one after another. `ownTarget` is set if the steps come from a tween that has its own target. */
export class SequentialSteps extends Step {
  private index = 0;
  private hasStepBegun = false;

  constructor(
    private readonly steps: readonly Step[],
    private readonly ownTarget: object | null = null,
  ) {
    super();
  }

  get duration(): number {
    return this.steps.reduce((sum, step) => sum + step.duration, 0);
  }

  override begin(target: object): void {
    super.begin(this.ownTarget ?? target);
    this.index = 0;
    this.hasStepBegun = false;
  }

  advance(dt: number, tween: TweenState): number {
    let remaining = dt;
    while (this.index < this.steps.length) {
      const step = this.steps[this.index];
      if (!this.hasStepBegun) step.begin(this.target);
      this.hasStepBegun = true;
      remaining = step.advance(remaining, tween);
      if (remaining < 0 || tween.isDone) return STEP_NOT_FINISHED;
      this.index++;
      this.hasStepBegun = false;
    }
    return remaining;
  }

  copy(): Step {
    return new SequentialSteps(copySteps(this.steps), this.ownTarget);
  }
}

/** Runs all steps at the same time. It ends when the longest step has finished. */
export class ParallelSteps extends Step {
  private runningSteps: Step[] = [];

  constructor(private readonly steps: readonly Step[]) {
    super();
  }

  get duration(): number {
    return this.steps.reduce((longest, step) => Math.max(longest, step.duration), 0);
  }

  override begin(target: object): void {
    this.runningSteps = [...this.steps];
    for (const step of this.steps) step.begin(target);
  }

  advance(dt: number, tween: TweenState): number {
    let remaining = dt;
    let runningCount = 0;
    for (let i = 0; i < this.runningSteps.length; i++) {
      const step = this.runningSteps[i];
      const stepRemaining = step.advance(dt, tween);
      if (tween.isDone) return STEP_NOT_FINISHED;
      if (stepRemaining < 0) this.runningSteps[runningCount++] = step;
      else remaining = Math.min(remaining, stepRemaining);
    }
    this.runningSteps.length = runningCount;
    return runningCount > 0 ? STEP_NOT_FINISHED : remaining;
  }

  copy(): Step {
    return new ParallelSteps(copySteps(this.steps));
  }
}

export class RepeatedStep extends Step {
  private repetitionsLeft = 0;
  private hasStepBegun = false;

  constructor(
    private readonly step: Step,
    private readonly times: number,
  ) {
    super();
  }

  get duration(): number {
    return this.step.duration * this.times;
  }

  override begin(target: object): void {
    super.begin(target);
    this.repetitionsLeft = this.times;
    this.hasStepBegun = false;
  }

  /**
   * Restarts the step at most once per frame. Otherwise, endlessly repeating a step without duration would freeze the
   * game.
   */
  advance(dt: number, tween: TweenState): number {
    let remaining = dt;
    for (let pass = 0; pass < 2 && this.repetitionsLeft > 0; pass++) {
      if (!this.hasStepBegun) this.step.begin(this.target);
      this.hasStepBegun = true;
      remaining = this.step.advance(remaining, tween);
      if (remaining < 0 || tween.isDone) return STEP_NOT_FINISHED;
      this.hasStepBegun = false;
      this.repetitionsLeft--;
    }
    return this.repetitionsLeft > 0 ? STEP_NOT_FINISHED : remaining;
  }

  copy(): Step {
    return new RepeatedStep(this.step.copy(), this.times);
  }
}

export function copySteps(steps: readonly Step[]): Step[] {
  return steps.map((step) => step.copy());
}

export function copyPoints(...points: Point[]): Vec2[] {
  return points.map(({ x, y }) => new Vec2(x, y));
}
