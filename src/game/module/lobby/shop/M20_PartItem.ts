import { Button, Component, component, field, Label, Node, RichText, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { RBadge } from '#game/module/badge/RBadge';
import { M20Gooditem } from '../goods/M20Gooditem';
import { loadImageIntoSprite } from '../loadImageIntoSprite';
import { FREE_TEXT, getAdButtonText, SOLD_OUT_TEXT } from './buttonTexts';
import { getOfferIcon } from './getOfferIcon';
import { checkDailyBuyLimit, getCount, getOfferPrice, hasFreeClaim, type Offer, requiresAd } from './offers';
import { startPurchase } from './startPurchase';

/** Notification badges for offers that are sometimes free, keyed by offer ID. */
const BADGE_KEY_BY_OFFER_ID: Record<number, RBadge.Key | undefined> = {
  200: RBadge.Key.Shop_FreeCoin,
  300: RBadge.Key.Shop_FreeDiamond,
};

/**
 * Chinese discount labels, which name the remaining price in tenths. For example, 3折 means that the player pays 30%.
 * The translations name the saved percentage instead.
 */
const DISCOUNT_TEXTS = ['', '1折', '2折', '3折', '4折', '5折', '6折', '7折', '8折', '9折'];

/** An offer in the shop, with a button that shows its price. */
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
  /** Currency icon of the price. */
  @field(Sprite) typeicon!: Sprite;

  private data!: Offer;
  private curdiscount = 1;

  /** Shows an offer, or updates the displayed one. */
  setdata(data: Offer, discount = 1): void {
    this.data = data;
    this.curdiscount = discount;
    this.goodname.string = data.title;
    this.gooddesc.text = data.desc && !requiresAd(data) ? data.desc : `x${getCount(data)}`;
    loadImageIntoSprite(this.bg, data.bgpath);
    this.goodnode.setdata(getOfferIcon(data));
    // There is no text for very small discounts, such as 5%.
    const discountText = DISCOUNT_TEXTS[Math.round(10 * discount)] ?? '';
    this.discountnode.setActive(discountText !== '');
    this.discount.string = discountText;
    Notifier.send(ListenID.Badge_Add, this.node, BADGE_KEY_BY_OFFER_ID[data.id]);
    this.showPrice();
  }

  /** Click handler of the price button. */
  costOnclick(): void {
    startPurchase(this.data, this.curdiscount);
  }

  private showPrice(): void {
    const [currency] = this.data.costType;
    const isFreeNow = hasFreeClaim(this.data);
    const canBuy = isFreeNow || checkDailyBuyLimit(this.data, currency) !== 0;
    this.contentClick.interactable = canBuy;
    const isFreeOrVideo = isFreeNow || currency === Item.Vedio;
    loadImageIntoSprite(
      this.contentClick.getComponent(Sprite)!,
      `img/kit/btn_${isFreeOrVideo ? 'green' : 'yellow'}`,
    );
    this.goodcost.string = isFreeNow ? FREE_TEXT : canBuy ? this.getPriceText(currency) : SOLD_OUT_TEXT;
    this.typeicon.node.setActive(canBuy && !isFreeNow && currency !== Item.purchases);
    loadImageIntoSprite(this.typeicon, Cfg.CurrencyConfig.get(currency)!.icon);
  }

  private getPriceText(currency: Item): string | number {
    const { data, curdiscount } = this;
    if (currency === Item.Vedio) return getAdButtonText(checkDailyBuyLimit(data, currency));
    if (currency !== Item.purchases) return getOfferPrice(data, currency, curdiscount);
    return Manager.Shop?.getFromPrice(Cfg.PayShop.get(data.payShopId!)!) ?? '';
  }
}
