import { BlockInput, component, field, Label } from '#engine';
import { MVC } from '#game/framework/MVC';
import { UIManager } from '#game/manager/UIManager';
import { QUESTION } from '#game/manager/ui/offerNewPage';
import { BusyView } from './BusyView';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/loading/LoadingView': LoadingView;
  }
}

/** Seconds for which it waits, unless whoever asks for it says more. */
const PATIENCE = 2;

/** The spinner over everything while the game waits for something. */
@component('LoadingView')
@MVC.uilayer(MVC.eUILayer.Loading)
export class LoadingView extends BusyView<boolean> {
  @field(BlockInput) busy!: BlockInput;
  @field(Label) text!: Label;

  protected get patience(): number {
    // Who waits longer is not forgotten for others.
    return Math.max(this._openArgs.tab || PATIENCE, this.rest);
  }

  override setInfo(): void {
    super.setInfo();
    this.tell(false);
  }

  /** Where the player can't go on, it stays and says why, but keeps nobody from leaving, and lies on no question. */
  protected override onTimeOut(): void {
    if (UIManager.isHeldUp && !UIManager.isAsked(QUESTION)) this.tell(true);
    else super.onTimeOut();
  }

  private tell(isLate: boolean): void {
    this.busy.enabled = !isLate;
    this.text.string = isLate ? '重新连接中...' : '加载中...';
  }
}
