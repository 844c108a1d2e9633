import { log } from './log';
import { RunningItemList } from './runningItemList';
import { STEP_NOT_FINISHED, type Step, type TweenState } from './tweenSteps';

export class RunningTween implements TweenState {
  isDone = false;
  isPaused = false;
  /** Speed factor. At 2, the tween runs twice as fast. */
  speed = 1;
  /** Current position in the tween, in seconds from its beginning. */
  elapsed = 0;
  /** Whether the tween is in its first frame, in which it doesn't advance yet. */
  private isFirstFrame = true;
  private secondsToSkip = 0;
  private nextTweenOnTarget: RunningTween | undefined;

  constructor(
    readonly target: object,
    readonly tag: number,
    private readonly steps: Step,
  ) {
    steps.begin(target);
    this.nextTweenOnTarget = firstTweenByTarget.get(target);
    firstTweenByTarget.set(target, this);
    runningTweens.add(this);
  }

  stop(): void {
    if (this.isDone) return;
    this.isDone = true;
    const first = firstTweenByTarget.get(this.target);
    if (first === this) {
      if (this.nextTweenOnTarget) firstTweenByTarget.set(this.target, this.nextTweenOnTarget);
      else firstTweenByTarget.delete(this.target);
      return;
    }
    let previous = first;
    while (previous && previous.nextTweenOnTarget !== this) previous = previous.nextTweenOnTarget;
    if (previous) previous.nextTweenOnTarget = this.nextTweenOnTarget;
  }

  checkTarget(): void {
    if ((this.target as { isValid?: boolean }).isValid === false) this.stop();
  }

  step(dt: number): void {
    if (this.isPaused || pausedTweenTags.has(this.tag)) return;
    this.checkTarget();
    if (this.isDone) return;
    const deltaSeconds = this.secondsToSkip + (this.isFirstFrame ? 0 : dt * this.speed);
    this.isFirstFrame = false;
    this.secondsToSkip = 0;
    this.elapsed += deltaSeconds;
    try {
      if (this.steps.advance(deltaSeconds, this) !== STEP_NOT_FINISHED) this.stop();
    } catch (error) {
      log.report(`Tween on ${this.target}`, error);
      this.stop();
    }
  }

  /** Jumps to a position in the tween, in seconds from its beginning. This takes effect in the next frame. */
  goto(seconds: number): void {
    this.steps.begin(this.target);
    this.isFirstFrame = false;
    this.secondsToSkip = seconds;
    this.elapsed = 0;
  }

  static forEachTweenOf(target: object, visit: (tween: RunningTween) => void): void {
    for (let tween = firstTweenByTarget.get(target); tween; tween = tween.nextTweenOnTarget) visit(tween);
  }
}

const firstTweenByTarget = new Map<object, RunningTween>();

/** Tags whose tweens are paused. */
export const pausedTweenTags = new Set<number>();

export const runningTweens = new RunningItemList<RunningTween>((tween, dt) => tween.step(dt));
