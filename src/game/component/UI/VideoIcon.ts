import { Component, component, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';

/** The picture on a video button: the coupon's while the player holds one. */
@component('VideoIcon')
export class VideoIcon extends Component {
  private curState?: CurrencyConfigDefine;

  override onEnable(): void {
    Notifier.addListener(ListenID.Item_GoodsChange, this.reset, this);
    this.reset();
  }

  /** Meanwhile the sprite may show something else. */
  override onDisable(): void {
    Notifier.removeListener(ListenID.Item_GoodsChange, this.reset, this);
    this.curState = undefined;
  }

  private reset(): void {
    const bag = Manager.vo.knapsackVo;
    const coupons = bag.has(CurrencyConfigDefine.adcoupons_out) + bag.has(CurrencyConfigDefine.adcoupons_in);
    const wanted = coupons > 0 ? CurrencyConfigDefine.adcoupons_out : CurrencyConfigDefine.Vedio;
    if (wanted === this.curState) return;
    this.curState = wanted;
    const icon = Cfg.CurrencyConfig.get(wanted)?.icon ?? '';
    Manager.loader.loadSpriteToSprit(icon, this.getComponent(Sprite)!, this.node);
  }
}
