import { component, field, Label, Node, ProgressBar } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelResult, type ResultParam } from '#game/module/smallModes/LevelResult';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

export interface PickUpResult extends ResultParam {
  playSecond: number;
  killNum: number;
  /** Monsters that the level announced. */
  allNum: number;
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModePickUpBullets/M31_Pop_GameEnd': M31_Pop_GameEnd;
  }
}

/** Tells the loser how far he came. */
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
  protected override readonly lostText = '游戏失败';

  override setInfo(): void {
    this.game?.timeDelay.reset();
    super.setInfo();
    const { isWin, playSecond, killNum, allNum } = this.param;
    const share = allNum > 0 ? killNum / allNum : 1;
    this.statistics.active = !isWin || this.game?.passParam.isTryPaly === true;
    // They stand in his place.
    this.winner.active = !this.statistics.active;
    this.seconds.string = `${playSecond}s`;
    this.kills.string = String(killNum);
    this.percent.string = `${Math.round(100 * share)}%`;
    this.progress.progress = Math.min(1, share);
  }

  /** Who has won may play it again, too. */
  protected override waysOn(): string[] {
    const ways = super.waysOn();
    if (!this.param.isWin || ways.includes('btn_playagain') || ways.includes('tryPlayTips')) return ways;
    return ['btn_playagain', ...ways];
  }
}
