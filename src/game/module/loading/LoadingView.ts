import { BlockInput, component, field, Label } from '#engine';
import { MVC } from '#game/framework/MVC';
import { UIManager } from '#game/manager/UIManager';
import { RELOAD_DIALOG } from '#game/manager/ui/offerNewPage';
import { BusyView } from './BusyView';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/loading/LoadingView': LoadingView;
  }
}

/** Seconds for which the spinner waits, unless the request defines more. */
const DEFAULT_SECONDS = 2;

/** A spinner above everything else, which is visible while the game waits for something. */
@component('LoadingView')
@MVC.uilayer(MVC.eUILayer.Loading)
export class LoadingView extends BusyView<boolean> {
  @field(BlockInput) busy!: BlockInput;
  @field(Label) text!: Label;

  protected get timeoutSeconds(): number {
    // A new request must not shorten the wait of an earlier one.
    return Math.max(this._openArgs.tab || DEFAULT_SECONDS, this.secondsLeft);
  }

  override setInfo(): void {
    super.setInfo();
    this.showStatus(false);
  }

  /**
   * If the player can't continue, the spinner stays and shows the reason. It doesn't block taps then, and never covers
   * a question.
   */
  protected override onTimeOut(): void {
    if (UIManager.isBlockedByLoading && !UIManager.isOpenOrLoading(RELOAD_DIALOG)) this.showStatus(true);
    else super.onTimeOut();
  }

  private showStatus(isReconnecting: boolean): void {
    this.busy.enabled = !isReconnecting;
    this.text.string = isReconnecting ? '重新连接中...' : '加载中...';
  }
}
