import { MVC } from '#game/framework/MVC';

/**
 * Base of the two views that count requests: while any is open, the first child is shown and blocks input. Each
 * opening is one request, and the count clears itself when the latest one's time is over.
 */
export abstract class BusyView<Param extends number | boolean = number> extends MVC.BaseView<Param> {
  protected count = 0;
  /** Seconds until it gives up. */
  protected rest = 0;

  /** Seconds for which the latest request holds, when requests remain open. */
  protected abstract readonly patience: number;

  override setInfo(): void {
    this.setCount(this.count + (Number(this.param) > 0 ? 1 : -1));
    if (this.count > 0) this.rest = this.patience;
  }

  /** Only the blocker below takes taps. */
  override onShowFinish(): void {
    this.offTouch();
  }

  override update(dt: number): void {
    if (this.count === 0) return;
    this.rest -= dt;
    if (this.rest <= 0) this.onTimeOut();
  }

  protected onTimeOut(): void {
    this.setCount(0);
  }

  protected setCount(count: number): void {
    this.count = Math.max(count, 0);
    if (this.count === 0) this.rest = 0;
    this.node.children[0].active = this.count > 0;
  }
}
