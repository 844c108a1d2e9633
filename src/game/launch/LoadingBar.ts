import { component, ProgressBar } from '#engine';

/** How far the bar may run ahead of the reported progress, as a fraction of the bar's length. */
const MAX_BAR_LEAD_OVER_PROGRESS = 0.12;
/** Fraction of the remaining distance that the bar covers per second while it is behind the reported progress. */
const BAR_CATCH_UP_SPEED = 8;
/** Fraction of the remaining distance that the bar covers per second while it is ahead of the reported progress. */
const BAR_RUN_AHEAD_SPEED = 0.3;

/** The progress bar of the start scene. It moves smoothly towards the reported progress and never moves back. */
@component('LoadingBar')
export class LoadingBar extends ProgressBar {
  private displayedProgress = 0;

  override update(dt: number): void {
    const { progress, displayedProgress } = this;
    const speed = displayedProgress < progress ? BAR_CATCH_UP_SPEED : BAR_RUN_AHEAD_SPEED;
    const distance = Math.min(progress + MAX_BAR_LEAD_OVER_PROGRESS, 1) - displayedProgress;
    this.displayedProgress += Math.max(distance, 0) * Math.min(speed * dt, 1);
    this.barSprite!.node.width = this.totalLength * this.displayedProgress;
  }

  override refresh(): void {}
}
