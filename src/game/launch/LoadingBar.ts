import { component, ProgressBar } from '#engine';

/** How far the bar runs ahead of the last report while nothing new comes. */
const AHEAD = 0.12;
/** Shares of the way that are left behind in a second. */
const CATCH_UP = 8;
const CREEP = 0.3;

/** The start's bar: reports set its goal, and it glides there without jumps and never back. */
@component('LoadingBar')
export class LoadingBar extends ProgressBar {
  private shown = 0;

  override update(dt: number): void {
    const { progress, shown } = this;
    const speed = shown < progress ? CATCH_UP : CREEP;
    const way = Math.min(progress + AHEAD, 1) - shown;
    this.shown += Math.max(way, 0) * Math.min(speed * dt, 1);
    this.barSprite!.node.width = this.totalLength * this.shown;
  }

  override changed(): void {}
}
