import { Notifier } from '#game/framework/notify/Notifier';
import { NotifyID } from '#game/NotifyID';

const INDICATOR_DELAY_SECONDS = 0.1;

/** Displays the loading indicator, but only if loading takes long enough to be noticed. */
export class LoadingIndicator {
  private _loadingCount = 0;
  private _startLoadingCount = 0;
  private showRequestCount = 0;

  addPendingLoad(): void {
    this._loadingCount++;
    if (this._startLoadingCount <= 0) this._startLoadingCount = INDICATOR_DELAY_SECONDS;
  }

  removePendingLoad(): void {
    this._loadingCount--;
    if (this._loadingCount > 0) return;
    this._startLoadingCount = 0;
    // The indicator has to be hidden as often as it was shown. Hiding it once too often does no harm.
    for (let i = 0; i < Math.max(this.showRequestCount, 1); i++)
      Notifier.send(NotifyID.Game_LoadingView, false);
    this.showRequestCount = 0;
  }

  update(dt: number): void {
    if (this._startLoadingCount <= 0) return;
    this._startLoadingCount -= dt;
    if (this._startLoadingCount > 0 || this._loadingCount <= 0) return;
    this.showRequestCount++;
    Notifier.send(NotifyID.Game_LoadingView, true);
  }
}
