import { MVC } from '#game/framework/MVC';

/**
 * Base of the views that count requests. While there is a request, the first child is visible and blocks input. A
 * positive `param` adds a request, and any other `param` ends one. All requests end when the time of the latest one is
 * over.
 */
export abstract class BusyView<Param extends number | boolean = number> extends MVC.BaseView<Param> {
  protected count = 0;
  /** Seconds until all requests end. */
  protected secondsLeft = 0;

  /** Seconds until the latest request ends by itself. */
  protected abstract readonly timeoutSeconds: number;

  override setInfo(): void {
    this.setCount(this.count + (Number(this.param) > 0 ? 1 : -1));
    if (this.count > 0) this.secondsLeft = this.timeoutSeconds;
  }

  /** Lets taps through the view. Only its first child blocks them. */
  override onShowFinish(): void {
    this.offTouch();
  }

  override update(dt: number): void {
    if (this.count === 0) return;
    this.secondsLeft -= dt;
    if (this.secondsLeft <= 0) this.onTimeOut();
  }

  protected onTimeOut(): void {
    this.setCount(0);
  }

  protected setCount(count: number): void {
    this.count = Math.max(count, 0);
    if (this.count === 0) this.secondsLeft = 0;
    this.node.children[0].active = this.count > 0;
  }
}
