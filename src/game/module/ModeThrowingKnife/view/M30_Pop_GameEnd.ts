import { component, field, Node } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { getLadderLevels } from '#game/module/moreGames/knifeLadderProgress';
import { LevelResult } from '#game/module/smallModes/LevelResult';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** Doesn't offer a next level, because the next opponent is shown on the ladder in the "More games" view. */
@component('M30_Pop_GameEnd')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M30_Pop_GameEnd extends LevelResult {
  /** Takes the winner to the ladder. */
  @field(Node) nextRival!: Node;
  protected override readonly defeatTitle = '游戏失败';
  protected override readonly hasNextLevel = false;

  override setInfo(): void {
    super.setInfo();
    this.nextRival.active = this.param.isWin && Manager.vo.userVo.knifePassLv < getLadderLevels().length;
  }
}
