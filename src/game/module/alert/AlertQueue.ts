import { MVC } from '#game/framework/MVC';
import { Time } from '#game/framework/time/Time';
import { UIManager } from '#game/manager/UIManager';

/** Queues alerts of the same type, so that only one of them is open at a time. */
export class AlertQueue {
  private readonly pendingAlerts: object[] = [];

  constructor(private readonly path: string) {}

  show(params: object): void {
    this.pendingAlerts.push(params);
    this.openNextAlert();
  }

  /**
   * Called when the alert view has closed. The next alert opens in the next update, because the same view can't open
   * again before that.
   */
  onClosed(): void {
    Time.delay(0, this.openNextAlert, null, this);
  }

  private openNextAlert(): void {
    if (this.pendingAlerts.length === 0 || UIManager.isOpenOrLoading(this.path)) return;
    UIManager.Open(this.path, MVC.openArgs().setParam(this.pendingAlerts.shift()).setRetryUntilLoaded());
  }
}
