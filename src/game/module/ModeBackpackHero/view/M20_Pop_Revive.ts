import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { RevivePopup } from '#game/module/fight/RevivePopup';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/**
 * Appears when the hero has died. After a rewarded ad, the hero is revived and gets silver for the backpack, and the
 * lost wave is repeated.
 */
@component('M20_Pop_Revive')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_Revive extends RevivePopup {
  override setInfo(): void {
    const { adReviveSliverCoin } = Manager.vo.switchVo;
    this.labelArr[0].string = formatStr('获得%d银币且重新进入背包！', adReviveSliverCoin);
    Game.mgr?.clearAllMonster();
    Game.mgr?.clearAllBullet();
  }
}
