import { Button, Component, component, field, Label, Node, RichText, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { RBadge } from '#game/module/badge/RBadge';
import { M20Gooditem } from '../goods/M20Gooditem';
import { goodsLook } from './goodsLook';
import { amountOf, isForVideo, isFree, leftToday, type Offer, priceIn } from './offers';
import { order } from './order';
import { FREE, SOLD_OUT, videoText } from './videoText';

/** Red points on what can be had for nothing. */
const POINTS: Record<number, RBadge.Key | undefined> = {
  200: RBadge.Key.Shop_FreeCoin,
  300: RBadge.Key.Shop_FreeDiamond,
};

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
    this.gooddesc.text = data.desc && !isForVideo(data) ? data.desc : `x${amountOf(data)}`;
    this.paint(data.bgpath, this.bg);
    this.goodnode.setdata(goodsLook(data));
    this.discountnode.setActive(discount !== 1);
    this.discount.string = formatStr('%d折', Math.round(10 * discount));
    Notifier.send(ListenID.Badge_Add, this.node, POINTS[data.id]);
    this.showPrice();
  }

  /** Click handler. */
  costOnclick(): void {
    order(this.data, this.curdiscount);
  }

  private showPrice(): void {
    const { data } = this;
    const [way] = data.costType;
    const left = leftToday(data, way);
    this.goodcost.string = left > 0 || isFree(data) ? this.price : SOLD_OUT;
    this.contentClick.interactable = left > 0 || isFree(data);
    this.typeicon.node.setActive(left > 0 && !isFree(data) && way !== Item.purchases);
    this.paint(Cfg.CurrencyConfig.get(way)!.icon, this.typeicon);
  }

  private get price(): string | number {
    const { data, curdiscount } = this;
    const [way] = data.costType;
    if (isFree(data)) return FREE;
    if (way === Item.Vedio) return videoText(leftToday(data, way));
    if (way !== Item.purchases) return priceIn(data, way, curdiscount);
    return Manager.Shop?.getFromPrice(Cfg.PayShop.get(data.payShopId!)!) ?? '';
  }

  private paint(path: string, sprite: Sprite): void {
    void Manager.loader.loadSpriteToSprit(path, sprite, this.node);
  }
}
