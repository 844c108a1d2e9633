import { component, field, Label, Node, ProgressBar } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelResult, type ResultParam } from '#game/module/miniGames/LevelResult';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

export interface PickUpResult extends ResultParam {
  playSecond: number;
  killNum: number;
  /** Total number of monsters in the level. */
  allNum: number;
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModePickUpBullets/M31_Pop_GameEnd': M31_Pop_GameEnd;
  }
}

/** The result screen. After a defeat or a trial, it also displays how far the player got. */
@component('M31_Pop_GameEnd')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M31_Pop_GameEnd extends LevelResult<PickUpResult> {
  @field(Node) winner!: Node;
  @field(Node) statistics!: Node;
  @field(Label) seconds!: Label;
  @field(Label) kills!: Label;
  @field(Label) percent!: Label;
  @field(ProgressBar) progress!: ProgressBar;
  protected override readonly defeatTitle = '游戏失败';

  override setInfo(): void {
    this.game?.timeDelay.reset();
    super.setInfo();
    const { isWin, playSecond, killNum, allNum } = this.param;
    const killShare = allNum > 0 ? killNum / allNum : 1;
    this.statistics.active = !isWin || this.game?.passParam.isTryPaly === true;
    // The statistics are displayed in place of the winner.
    this.winner.active = !this.statistics.active;
    this.seconds.string = `${playSecond}s`;
    this.kills.string = String(killNum);
    this.percent.string = `${Math.round(100 * killShare)}%`;
    this.progress.progress = Math.min(1, killShare);
  }

  /** After a win, the player can also repeat the level instead of continuing with the next level. */
  protected override prepareButtons(): string[] {
    const buttons = super.prepareButtons();
    const isNextLevelOffered = this.param.isWin && !buttons.includes('tryPlayTips');
    return isNextLevelOffered ? ['btn_playagain', ...buttons] : buttons;
  }
}
