import { component, field, Label, TouchBlocker } from '#engine';
import { MVC } from '#game/framework/MVC';
import { UIManager } from '#game/manager/UIManager';
import { RELOAD_DIALOG_PATH } from '#game/manager/ui/offerPageReload';
import { BusyView } from './BusyView';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/loading/LoadingView': LoadingView;
  }
}

/** Default time limit of the spinner, in seconds. */
const DEFAULT_LOADING_TIMEOUT_SECONDS = 2;

/** A spinner that is displayed above all other views while the game waits for something. */
@component('LoadingView')
@MVC.uilayer(MVC.eUILayer.Loading)
export class LoadingView extends BusyView<boolean> {
  @field(TouchBlocker) busy!: TouchBlocker;
  @field(Label) text!: Label;

  protected get timeoutSeconds(): number {
    // A new request must not shorten the time limit of an earlier one.
    return Math.max(this._openArgs.tab || DEFAULT_LOADING_TIMEOUT_SECONDS, this.secondsUntilTimeout);
  }

  override setInfo(): void {
    super.setInfo();
    this.showLoadingStatus(false);
  }

  /**
   * Keeps the spinner if the game can't continue without the files that are still loading. The spinner then says that
   * the game is reconnecting, and no longer blocks taps. Otherwise, or if the player is already being asked to reload
   * the game, the spinner disappears.
   */
  protected override onTimeout(): void {
    if (UIManager.isBlockedByLoading && !UIManager.isOpenOrLoading(RELOAD_DIALOG_PATH))
      this.showLoadingStatus(true);
    else super.onTimeout();
  }

  private showLoadingStatus(isReconnecting: boolean): void {
    this.busy.enabled = !isReconnecting;
    this.text.string = isReconnecting ? '重新连接中...' : '加载中...';
  }
}
