import { Color, component, field, Label, Node, RichText } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { PayId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { ShopModel } from './ShopModel';
import { getDaysLeft } from './subscriptionDays';

/** The subscription cards in display order. The keys are the click data of their buttons. */
const SUBSCRIPTION_CARD_IDS = { Subscrib_30: PayId.MonthCard, Subscrib_Long: PayId.PermanentCard };
const ACTIVE_SUBSCRIPTION_TEXT_COLOR = Color.fromHex('#62fe8b');

/** Sells the two subscription cards, and gives the player the daily rewards of the cards. */
@component('Shop_SubscribeView')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class Shop_SubscribeView extends Pop {
  @field([Label]) states: Label[] = [];
  @field([Label]) prices: Label[] = [];
  @field([Node]) buttons: Node[] = [];
  @field(RichText) days!: RichText;

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Shop_InfoUpDate, this.setInfo, this);
    Notifier.changeListener(on, ListenID.Refresh_Item, this.setInfo, this);
  }

  override setInfo(): void {
    const shop = ShopModel.instance;
    Object.values(SUBSCRIPTION_CARD_IDS).forEach((id, i) => {
      const row = Cfg.PayShop.get(id)!;
      const isOwned = shop.ownsProduct(row);
      this.states[i].string = isOwned ? '已激活' : '未激活';
      this.states[i].node.color = isOwned ? ACTIVE_SUBSCRIPTION_TEXT_COLOR : Color.WHITE;
      this.prices[i].string = isOwned ? '领取' : shop.getFromPrice(row);
      this.buttons[i].setGray(isOwned && !shop.checkSubscribeCanGet(row));
    });
    const card = shop.Subscrib_30;
    this.days.text = card
      ? formatStr('剩余<color=#f25e1d>%d</c>天', getDaysLeft(card))
      : formatStr('持续<color=#f25e1d>30</c>天');
  }

  override onClickFrame(): void {
    this.close();
  }

  override onBtn(_event: unknown, key: keyof typeof SUBSCRIPTION_CARD_IDS): void {
    const shop = ShopModel.instance;
    const row = Cfg.PayShop.get(SUBSCRIPTION_CARD_IDS[key])!;
    if (!shop.ownsProduct(row)) shop.Buy(row);
    else if (!shop.claimSubscriptionReward(row)) void AlertManager.showNormalTips('今日已领取,明天再来吧!');
  }
}
