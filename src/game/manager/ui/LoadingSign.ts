import { Notifier } from '#game/framework/notify/Notifier';
import { NotifyID } from '#game/NotifyID';

/** So long may a view load before the player is told. */
const PATIENCE = 0.1;

/** Tells the player that views are loading, when it takes long enough to be noticed. */
export class LoadingSign {
  private _loadingCount = 0;
  private _startLoadingCount = 0;
  private raised = 0;

  begin(): void {
    this._loadingCount++;
    if (this._startLoadingCount <= 0) this._startLoadingCount = PATIENCE;
  }

  end(): void {
    this._loadingCount--;
    if (this._loadingCount > 0) return;
    this._startLoadingCount = 0;
    // The sign counts: each time that it was raised is taken back. One time too many does no harm.
    for (let i = 0; i < Math.max(this.raised, 1); i++) Notifier.send(NotifyID.Game_LoadingView, false);
    this.raised = 0;
  }

  update(dt: number): void {
    if (this._startLoadingCount <= 0) return;
    this._startLoadingCount -= dt;
    if (this._startLoadingCount > 0 || this._loadingCount <= 0) return;
    this.raised++;
    Notifier.send(NotifyID.Game_LoadingView, true);
  }
}
