import { FrameList } from './frameList';
import { log } from './log';
import { GOING, type Step, type TweenRun } from './tweenSteps';

/** A started tween. */
export class RunningTween implements TweenRun {
  isOver = false;
  isPaused = false;
  /** 2 = twice as fast. */
  speed = 1;
  /** Seconds that it has gone. */
  elapsed = 0;
  /** The frame in which it first moves counts no time. */
  private isFirst = true;
  private leap = 0;
  /** The next one that runs on the same target. */
  private sibling: RunningTween | undefined;

  constructor(
    readonly target: object,
    readonly tag: number,
    private readonly steps: Step,
  ) {
    steps.begin(target);
    this.sibling = firstOfTarget.get(target);
    firstOfTarget.set(target, this);
    running.add(this);
  }

  stop(): void {
    if (this.isOver) return;
    this.isOver = true;
    const first = firstOfTarget.get(this.target);
    if (first === this) {
      if (this.sibling) firstOfTarget.set(this.target, this.sibling);
      else firstOfTarget.delete(this.target);
      return;
    }
    let before = first;
    while (before && before.sibling !== this) before = before.sibling;
    if (before) before.sibling = this.sibling;
  }

  checkTarget(): void {
    if ((this.target as { isValid?: boolean }).isValid === false) this.stop();
  }

  step(dt: number): void {
    if (this.isPaused || pausedTags.has(this.tag)) return;
    this.checkTarget();
    if (this.isOver) return;
    const passed = this.leap + (this.isFirst ? 0 : dt * this.speed);
    this.isFirst = false;
    this.leap = 0;
    this.elapsed += passed;
    try {
      if (this.steps.advance(passed, this) !== GOING) this.stop();
    } catch (error) {
      log.report(`Tween on ${this.target}`, error);
      this.stop();
    }
  }

  /** Begins anew at its next step, this many seconds in. */
  goto(seconds: number): void {
    this.steps.begin(this.target);
    this.isFirst = false;
    this.leap = seconds;
    this.elapsed = 0;
  }

  /** Every tween that runs on the target now. */
  static forEachOf(target: object, visit: (tween: RunningTween) => void): void {
    for (let tween = firstOfTarget.get(target); tween; tween = tween.sibling) visit(tween);
  }

  static isAnyOf(target: object): boolean {
    return firstOfTarget.has(target);
  }
}

const firstOfTarget = new Map<object, RunningTween>();

/** Tweens with these tags stand still. */
export const pausedTags = new Set<number>();

export const running = new FrameList<RunningTween>((tween, dt) => tween.step(dt));
