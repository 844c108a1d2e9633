import { component, field, Label, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { TaskId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { M20Gooditem } from '../goods/M20Gooditem';
import { loadImageIntoSprite } from '../loadImageIntoSprite';
import { getOfferIcon } from './getOfferIcon';
import { AD_COUPON_OFFER_ID, getOfferPrice } from './offers';
import type { Order } from './startPurchase';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_ShopBuyConfirm': M20_Pop_ShopBuyConfirm;
  }
}

/** Shows the goods and the price of a purchase, and asks the player to confirm it. */
@component('M20_Pop_ShopBuyConfirm')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_ShopBuyConfirm extends Pop<Order> {
  @field(Label) title!: Label;
  @field(M20Gooditem) shownode!: M20Gooditem;
  @field(Label) desc!: Label;
  @field(Label) cost!: Label;
  /** Currency icon of the price. */
  @field(Sprite) costT!: Sprite;

  override setInfo(): void {
    const { cfg, disCount, count = cfg.getNum } = this.param;
    const [currency] = cfg.costType;
    const piece = cfg.equipId ? Cfg.RoleUnlock.get(cfg.equipId) : undefined;
    this.title.string = cfg.title;
    this.desc.string = piece?.desc ?? Cfg.CurrencyConfig.get(cfg.type)!.desc ?? '';
    this.shownode.setdata({ ...getOfferIcon(cfg), count });
    this.cost.string = piece ? getOfferPrice(cfg, currency, disCount) : '获得';
    this.costT.node.scale = cfg.id === AD_COUPON_OFFER_ID ? 1 : 0.6;
    loadImageIntoSprite(this.costT, Cfg.CurrencyConfig.get(currency)!.icon);
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Click handler of the confirm button. */
  buyIt(): void {
    // Ignore taps while the view is closing, because the button still reacts.
    if (this.callClose) return;
    Notifier.send(ListenID.Task_UpdateProgress, TaskId.Buy);
    this.close();
    this.param.cb();
  }
}
