import { component, field, Node } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { LevelResult } from '#game/module/miniGames/LevelResult';
import { getKnifeDuelLevels } from '#game/module/moreGames/knifeLadderProgress';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/**
 * The result screen. It doesn't offer a next level, because the "More games" view displays the next opponent on a
 * ladder.
 */
@component('M30_Pop_GameEnd')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M30_Pop_GameEnd extends LevelResult {
  /** Text that tells the winner where to find the next opponent. */
  @field(Node) nextRival!: Node;
  protected override readonly defeatTitle = '游戏失败';
  protected override readonly hasNextLevel = false;

  override setInfo(): void {
    super.setInfo();
    this.nextRival.active = this.param.isWin && Manager.vo.userVo.knifePassLv < getKnifeDuelLevels().length;
  }
}
