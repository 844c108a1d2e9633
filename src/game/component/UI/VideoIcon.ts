import { Component, component, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';

/** The icon of a `VideoButton`. It displays a coupon while the player owns one. */
@component('VideoIcon')
export class VideoIcon extends Component {
  private curState?: CurrencyConfigDefine;

  override onEnable(): void {
    Notifier.addListener(ListenID.Item_GoodsChange, this.reset, this);
    this.reset();
  }

  /** Resets the state, because the sprite may display another image while this component is disabled. */
  override onDisable(): void {
    Notifier.removeListener(ListenID.Item_GoodsChange, this.reset, this);
    this.curState = undefined;
  }

  private reset(): void {
    const bag = Manager.vo.knapsackVo;
    const coupons = bag.has(CurrencyConfigDefine.adcoupons_out) + bag.has(CurrencyConfigDefine.adcoupons_in);
    const currencyId = coupons > 0 ? CurrencyConfigDefine.adcoupons_out : CurrencyConfigDefine.Vedio;
    if (currencyId === this.curState) return;
    this.curState = currencyId;
    const icon = Cfg.CurrencyConfig.get(currencyId)?.icon ?? '';
    Manager.loader.loadSpriteToSprit(icon, this.getComponent(Sprite)!, this.node);
  }
}
