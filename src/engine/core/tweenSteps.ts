import { log } from './log';
import { TIME_SLACK } from './scheduler';
import type { Track } from './tweenTracks';
import { type Point, Vec2 } from './vec2';

/** What steps need to know of the running tween they belong to. */
export interface TweenRun {
  isOver: boolean;
  /** Ends the tween when its target was destroyed. */
  checkTarget(): void;
}

/** Answer of a step that goes on; one that ended answers the time left over. */
export const GOING = -1;

export abstract class Step {
  protected target: object = this;
  /** Seconds from its beginning to its end. */
  abstract readonly duration: number;

  /** Starts from the values of this moment. */
  begin(target: object): void {
    this.target = target;
  }

  abstract advance(dt: number, run: TweenRun): number;
  abstract copy(): Step;
}

/** Takes time and applies its share of the way each frame. */
abstract class Interval extends Step {
  private elapsed = 0;
  /** Where the easing ends, free of its rounding. */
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
    const isDone = this.elapsed + TIME_SLACK >= this.duration;
    this.apply(isDone ? this.end : this.easing(this.elapsed / this.duration));
    return isDone ? Math.max(0, this.elapsed - this.duration) : GOING;
  }

  protected abstract apply(share: number): void;
}

/** Moves fields to values, or by differences. */
export class FieldStep extends Interval {
  constructor(
    duration: number,
    easing: (t: number) => number,
    private readonly tracks: readonly Track[],
  ) {
    super(duration, easing);
  }

  override begin(target: object): void {
    super.begin(target);
    for (const track of this.tracks) track.begin(target);
  }

  protected apply(share: number): void {
    const { tracks } = this;
    for (let i = 0; i < tracks.length; i++) tracks[i].apply(this.target, share);
  }

  copy(): Step {
    return new FieldStep(
      this.duration,
      this.easing,
      this.tracks.map((track) => track.copy()),
    );
  }
}

/** Moves `position` along a cubic curve, given by points or, relative, by ways from the start. */
export class BezierStep extends Interval {
  declare protected target: { position: Vec2 };
  private readonly origin = new Vec2();
  private readonly way = new Vec2();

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
    if (!this.isRelative) this.origin.set(this.target.position);
    this.way.setVal(0, 0);
  }

  protected apply(t: number): void {
    const [c1, c2, to] = this.points;
    const rest = 1 - t;
    const share1 = 3 * rest * rest * t;
    const share2 = 3 * rest * t * t;
    const share3 = t * t * t;
    const left = share1 + share2 + share3;
    const x = share1 * c1.x + share2 * c2.x + share3 * to.x - left * this.origin.x;
    const y = share1 * c1.y + share2 * c2.y + share3 * to.y - left * this.origin.y;
    const { position } = this.target;
    // Only the difference is added, so that other moves of the same frame keep their effect.
    position.setVal(position.x + x - this.way.x, position.y + y - this.way.y);
    this.way.setVal(x, y);
    this.target.position = position;
  }

  copy(): Step {
    return new BezierStep(this.duration, this.easing, this.points, this.isRelative);
  }
}

/** Happens at once, exactly once each time it is reached. */
export class CallStep extends Step {
  readonly duration = 0;

  constructor(private readonly action: (target: object) => void) {
    super();
  }

  advance(dt: number, run: TweenRun): number {
    try {
      this.action(this.target);
    } catch (error) {
      log.report(`Tween call on ${this.target}`, error);
    }
    run.checkTarget();
    return dt;
  }

  copy(): Step {
    return new CallStep(this.action);
  }
}

/** One step after the other; with a target of its own when a tween of another object was built in. */
export class Sequence extends Step {
  private index = 0;
  private isBegun = false;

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
    this.isBegun = false;
  }

  advance(dt: number, run: TweenRun): number {
    let rest = dt;
    while (this.index < this.steps.length) {
      const step = this.steps[this.index];
      if (!this.isBegun) step.begin(this.target);
      this.isBegun = true;
      rest = step.advance(rest, run);
      if (rest < 0 || run.isOver) return GOING;
      this.index++;
      this.isBegun = false;
    }
    return rest;
  }

  copy(): Step {
    return new Sequence(copySteps(this.steps), this.ownTarget);
  }
}

/** All at once; ends with the longest. */
export class Parallel extends Step {
  private going: Step[] = [];

  constructor(private readonly steps: readonly Step[]) {
    super();
  }

  get duration(): number {
    return this.steps.reduce((longest, step) => Math.max(longest, step.duration), 0);
  }

  override begin(target: object): void {
    this.going = [...this.steps];
    for (const step of this.steps) step.begin(target);
  }

  advance(dt: number, run: TweenRun): number {
    let rest = dt;
    let kept = 0;
    for (let i = 0; i < this.going.length; i++) {
      const step = this.going[i];
      const left = step.advance(dt, run);
      if (run.isOver) return GOING;
      if (left < 0) this.going[kept++] = step;
      else rest = Math.min(rest, left);
    }
    this.going.length = kept;
    return kept > 0 ? GOING : rest;
  }

  copy(): Step {
    return new Parallel(copySteps(this.steps));
  }
}

export class Repeat extends Step {
  private left = 0;
  private isBegun = false;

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
    this.left = this.times;
    this.isBegun = false;
  }

  /** At most one restart a frame, so that an endless repeat without length cannot hang. */
  advance(dt: number, run: TweenRun): number {
    let rest = dt;
    for (let pass = 0; pass < 2 && this.left > 0; pass++) {
      if (!this.isBegun) this.step.begin(this.target);
      this.isBegun = true;
      rest = this.step.advance(rest, run);
      if (rest < 0 || run.isOver) return GOING;
      this.isBegun = false;
      this.left--;
    }
    return this.left > 0 ? GOING : rest;
  }

  copy(): Step {
    return new Repeat(this.step.copy(), this.times);
  }
}

export function copySteps(steps: readonly Step[]): Step[] {
  return steps.map((step) => step.copy());
}

export function copyPoints(...points: Point[]): Vec2[] {
  return points.map(({ x, y }) => new Vec2(x, y));
}
