import { Button, Component, component, field, Label, Node, Sprite, tween } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { GameUtil } from '#game/util/GameUtil';
import { loadImageIntoSprite } from '../loadImageIntoSprite';
import { getAdButtonText } from '../shop/buttonTexts';
import { checkDailyBuyLimit, getOfferPrice, getOfferPrices, type Offer } from '../shop/offers';
import { getBoxImagePath } from './boxes';
import { buyBox, openBoxForAd } from './buyBox';
import { showBoxContents } from './showBoxContents';

/**
 * A box in the shop. It can be opened for a rewarded ad a few times a day, or for diamonds. Tapping it shows its
 * contents.
 */
@component('M20_BoxPartItem')
export class M20_BoxPartItem extends Component {
  @field(Label) goodname!: Label;
  @field(Sprite) card!: Sprite;
  @field(Sprite) picture!: Sprite;
  /** Bubble that shows the contents of the box. */
  @field(Node) rewardnode!: Node;
  /** List in the bubble. The first child is the template for its entries. */
  @field(Node) contents!: Node;
  @field(Button) btnad!: Button;
  @field(Label) videosLeft!: Label;
  @field(Sprite) priceIcon!: Sprite;
  @field(Label) coinUnlockCount!: Label;

  private data!: Offer;

  setdata(data: Offer): void {
    this.data = data;
    const { title, type: boxType } = data;
    this.goodname.string = title;
    loadImageIntoSprite(this.card, `img/kit/card${boxType === Item.High_Box ? '_gold' : ''}`);
    loadImageIntoSprite(this.picture, getBoxImagePath(data, '_shop'));
    const { currency } = this;
    this.coinUnlockCount.string = getOfferPrice(data, currency);
    loadImageIntoSprite(this.priceIcon, Cfg.CurrencyConfig.get(currency)!.icon);
    this.showAdsLeft();
    showBoxContents(this.contents, data);
  }

  override update(): void {
    if (!this.btnad.interactable) this.showAdsLeft();
  }

  /** Click handler for the ad button. */
  adGet(): void {
    openBoxForAd(this.data);
  }

  /** Click handler for the price button. */
  costOnclick(): void {
    buyBox(this.data, this.currency);
  }

  /** Click handler for the box. Shows or hides the bubble with the contents. */
  showreward(): void {
    const isShown = this.rewardnode.scaleY > 0;
    tween(this.rewardnode)
      .stopLast()
      .to(0.1, { scaleY: isShown ? 0 : 1, opacity: isShown ? 0 : 255 })
      .start();
  }

  /** Currency of the price button: a key if the player has one, otherwise diamonds. */
  private get currency(): Item {
    return getOfferPrices(this.data).find(({ type }) => type !== Item.Vedio)!.type;
  }

  /** Shows how many rewarded ads are left today. If none are left, shows the time until midnight. */
  private showAdsLeft(): void {
    const left = checkDailyBuyLimit(this.data, Item.Vedio);
    this.btnad.interactable = left !== 0;
    this.videosLeft.string =
      left !== 0 ? getAdButtonText(left) : GameUtil.formatSeconds(GameUtil.secondsUntilNextDay()).str;
  }
}
