import { MVC } from '#game/framework/MVC';

/**
 * Base class of views that stay visible as long as the game needs them. A positive `param` adds a request for the view,
 * and any other value ends one. When the time limit of the latest request is over, all requests end.
 *
 * While the view is visible, its first child is active and blocks taps.
 */
export abstract class BusyView<Param extends number | boolean = number> extends MVC.BaseView<Param> {
  protected count = 0;
  /** Seconds until all requests for the view time out. */
  protected secondsUntilTimeout = 0;

  /** Time limit of the latest request, in seconds. */
  protected abstract readonly timeoutSeconds: number;

  override setInfo(): void {
    this.setCount(this.count + (Number(this.param) > 0 ? 1 : -1));
    if (this.count > 0) this.secondsUntilTimeout = this.timeoutSeconds;
  }

  /** Lets taps pass through the view itself. Only the first child blocks them. */
  override onShowFinish(): void {
    this.offTouch();
  }

  override update(dt: number): void {
    if (this.count === 0) return;
    this.secondsUntilTimeout -= dt;
    if (this.secondsUntilTimeout <= 0) this.onTimeout();
  }

  protected onTimeout(): void {
    this.setCount(0);
  }

  protected setCount(count: number): void {
    this.count = Math.max(count, 0);
    if (this.count === 0) this.secondsUntilTimeout = 0;
    this.node.children[0].active = this.count > 0;
  }
}
