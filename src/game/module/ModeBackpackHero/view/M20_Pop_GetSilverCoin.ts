import { component } from '#engine';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** Offers silver for a rewarded ad when the player can't pay for new offers. */
@component('M20_Pop_GetSilverCoin')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_GetSilverCoin extends Pop {
  override setInfo(): void {
    const { adGetSilverCoin } = Manager.vo.switchVo;
    this.labelArr[0].string = String(adGetSilverCoin);
    this.labelArr[1].string = formatStr('是否观看视频，立即获得%d银币', adGetSilverCoin);
  }

  /** Called when the player has watched the rewarded ad. */
  onClickVideoReward(): void {
    Game.mgr?.knapsackMgr?.addGoods(CurrencyConfigDefine.silver, Manager.vo.switchVo.adGetSilverCoin);
    this.close();
  }

  override onClickFrame(): void {
    this.close();
  }
}
