import { component, field, Node } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { rungs } from '#game/module/moreGames/ladder';
import { LevelResult } from '#game/module/smallModes/LevelResult';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** Who comes next is told by the ladder in the hub. */
@component('M30_Pop_GameEnd')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M30_Pop_GameEnd extends LevelResult {
  /** Sends the winner there. */
  @field(Node) nextRival!: Node;
  protected override readonly lostText = '游戏失败';
  protected override readonly hasNext = false;

  override setInfo(): void {
    super.setInfo();
    this.nextRival.active = this.param.isWin && Manager.vo.userVo.knifePassLv < rungs().length;
  }
}
