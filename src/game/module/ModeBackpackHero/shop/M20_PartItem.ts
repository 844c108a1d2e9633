import { Button, Component, component, field, Label, Node, RichText, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { RBadge } from '#game/module/badge/RBadge';
import { M20Gooditem } from '../goods/M20Gooditem';
import { paint } from '../paint';
import { goodsLook } from './goodsLook';
import { checkDailyBuyLimit, getCount, isForVideo, isFree, type Offer, priceIn } from './offers';
import { order } from './order';
import { FREE, SOLD_OUT, videoText } from './videoText';

/** Red points on what can be had for nothing. */
const POINTS: Record<number, RBadge.Key | undefined> = {
  200: RBadge.Key.Shop_FreeCoin,
  300: RBadge.Key.Shop_FreeDiamond,
};

/** By the tenths of the price that are left to pay; other languages name what is saved. */
const DISCOUNTS = ['', '1折', '2折', '3折', '4折', '5折', '6折', '7折', '8折', '9折'];

/** One offer of the shop: what it is, and the button that says what it costs. */
@component('M20_PartItem')
export class M20_PartItem extends Component {
  @field(Label) goodname!: Label;
  @field(Sprite) bg!: Sprite;
  @field(RichText) gooddesc!: RichText;
  @field(M20Gooditem) goodnode!: M20Gooditem;
  @field(Node) discountnode!: Node;
  @field(Label) discount!: Label;
  @field(Button) contentClick!: Button;
  @field(Label) goodcost!: Label;
  /** What is paid with. */
  @field(Sprite) typeicon!: Sprite;

  private data!: Offer;
  private curdiscount = 1;

  /** Shows another offer, or the same one as it stands now. */
  setdata(data: Offer, discount = 1): void {
    this.data = data;
    this.curdiscount = discount;
    this.goodname.string = data.title;
    this.gooddesc.text = data.desc && !isForVideo(data) ? data.desc : `x${getCount(data)}`;
    paint(this.bg, data.bgpath);
    this.goodnode.setdata(goodsLook(data));
    this.discountnode.setActive(discount !== 1);
    this.discount.string = DISCOUNTS[Math.round(10 * discount)] ?? '';
    Notifier.send(ListenID.Badge_Add, this.node, POINTS[data.id]);
    this.showPrice();
  }

  /** Click handler. */
  costOnclick(): void {
    order(this.data, this.curdiscount);
  }

  private showPrice(): void {
    const [way] = this.data.costType;
    const isGift = isFree(this.data);
    const canBuy = isGift || checkDailyBuyLimit(this.data, way) !== 0;
    this.contentClick.interactable = canBuy;
    const isGain = isGift || way === Item.Vedio;
    paint(this.contentClick.getComponent(Sprite)!, `img/kit/btn_${isGain ? 'green' : 'yellow'}`);
    this.goodcost.string = isGift ? FREE : canBuy ? this.priceIn(way) : SOLD_OUT;
    this.typeicon.node.setActive(canBuy && !isGift && way !== Item.purchases);
    paint(this.typeicon, Cfg.CurrencyConfig.get(way)!.icon);
  }

  private priceIn(way: Item): string | number {
    const { data, curdiscount } = this;
    if (way === Item.Vedio) return videoText(checkDailyBuyLimit(data, way));
    if (way !== Item.purchases) return priceIn(data, way, curdiscount);
    return Manager.Shop?.getFromPrice(Cfg.PayShop.get(data.payShopId!)!) ?? '';
  }
}
