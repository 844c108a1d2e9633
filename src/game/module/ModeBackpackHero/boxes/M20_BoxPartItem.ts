import { Button, Component, component, field, Label, Node, Sprite, tween } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { GameUtil } from '#game/util/GameUtil';
import { paint } from '../paint';
import { checkDailyBuyLimit, type Offer, priceIn, pricesOf } from '../shop/offers';
import { videoText } from '../shop/videoText';
import { buyBox, watchForBox } from './orderBox';
import { showContents } from './showContents';

/** A box of the shop: for a video a few times a day, or for diamonds; a tap on it tells what it holds. */
@component('M20_BoxPartItem')
export class M20_BoxPartItem extends Component {
  @field(Label) goodname!: Label;
  @field(Sprite) card!: Sprite;
  @field(Sprite) picture!: Sprite;
  /** The bubble with what is in the box; begins with an entry to copy. */
  @field(Node) rewardnode!: Node;
  @field(Node) contents!: Node;
  @field(Button) btnad!: Button;
  @field(Label) videosLeft!: Label;
  @field(Sprite) priceIcon!: Sprite;
  @field(Label) coinUnlockCount!: Label;

  private data!: Offer;

  setdata(data: Offer): void {
    this.data = data;
    const { id, title, type: kind } = data;
    this.goodname.string = title;
    paint(this.card, `img/kit/card${kind === Item.High_Box ? '_gold' : ''}`);
    paint(this.picture, `img/ModeBackpackHero/good${String(id).slice(0, 3)}01_shop`);
    const { way } = this;
    this.coinUnlockCount.string = priceIn(data, way);
    paint(this.priceIcon, Cfg.CurrencyConfig.get(way)!.icon);
    this.showVideos();
    showContents(this.contents, data);
  }

  override update(): void {
    if (!this.btnad.interactable) this.showVideos();
  }

  /** Click handlers. */
  adGet(): void {
    watchForBox(this.data);
  }

  costOnclick(): void {
    buyBox(this.data, this.way);
  }

  showreward(): void {
    const isShown = this.rewardnode.scaleY > 0;
    tween(this.rewardnode)
      .stopLast()
      .to(0.1, { scaleY: isShown ? 0 : 1, opacity: isShown ? 0 : 255 })
      .start();
  }

  /** Diamonds, or the key that opens it. */
  private get way(): Item {
    return pricesOf(this.data).find(({ type }) => type !== Item.Vedio)!.type;
  }

  /** A button that is used up tells when it can be used again. */
  private showVideos(): void {
    const left = checkDailyBuyLimit(this.data, Item.Vedio);
    this.btnad.interactable = left !== 0;
    this.videosLeft.string =
      left !== 0 ? videoText(left) : GameUtil.formatSeconds(GameUtil.secondsUntilNextDay()).str;
  }
}
