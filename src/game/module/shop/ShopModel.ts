import { PayId } from '#game/config/ids';
import { PayResult } from '#game/config/PayResult';
import { type PayShopRow, PayType } from '#game/config/PayShopCfg';
import { type CardBenefit, SUBSCRIPTION_CARDS, type SubscriptionCard } from '#game/config/subscriptionCards';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { ShopService } from '#game/manager/services';
import { AlertManager } from '#game/module/alert/AlertManager';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { RecordVo } from '#game/vo/RecordVo';
import { PurchaseRecord, type Subscription } from './PurchaseRecord';
import { getCurrentMonthAndDay, getDaysLeft, isSubscriptionExpired } from './subscriptionDays';

/** A product in the platform's store. */
export interface StoreProduct {
  product: string;
  formattedPrice: string;
  formPrice?: string;
}

/** Sells products for real money, records the purchases, and gives the player the rewards. */
export class ShopModel extends MVC.BaseModel implements ShopService {
  static readonly instance = new ShopModel();

  /** Created when the login is finished. */
  recordVo!: RecordVo.Mgr<PurchaseRecord>;
  payList: StoreProduct[] = [];

  get rVo(): PurchaseRecord {
    return this.recordVo.vo;
  }

  get Subscrib_30(): Subscription | undefined {
    return this.findActiveSubscription(PayId.MonthCard);
  }

  get Subscrib_Long(): Subscription | undefined {
    return this.findActiveSubscription(PayId.PermanentCard);
  }

  loginFinish(): void {
    this.recordVo = new RecordVo.Mgr('Shop', () => new PurchaseRecord(), { isAutoSave: true });
  }

  Buy(row: Readonly<PayShopRow>, callback?: (isPaid: boolean) => void): void {
    const hasStore = quorinSdk.isNative || quorinSdk.isWeChat || quorinSdk.isByteDance;
    if (!hasStore) {
      this.buyCharge(row);
      return;
    }
    Notifier.send(ListenID.Pay_ToPay, row, (result) => {
      if (result === PayResult.Paid) this.buyCharge(row);
      callback?.(result === PayResult.Paid);
    });
  }

  buyCharge(row: Readonly<PayShopRow>): void {
    const { id, type, reward } = row;
    this.rVo.orderList[id] = this.checkOrder(id) + 1;
    if (type === PayType.Subscription) {
      const card = { id, buyDay: Time.serverTimeMs, getRewardDay: '', getRewardNum: 0 };
      this.rVo.subscribeList.push(card);
    }
    this.recordVo.SaveData();
    Notifier.send(ListenID.Shop_InfoUpDate);
    Notifier.send(ListenID.Shop_BuyCharge, row);
    Notifier.send(ListenID.Item_GetReward, Manager.items!.arrToReward(reward[0]));
    void AlertManager.showNormalTipsOnce('购买成功');
    Notifier.send(ListenID.Refresh_Item);
    // Save immediately, because the store only reports each purchase once.
    Manager.vo.saveUserData();
  }

  checkOrder(row: number): number {
    return this.recordVo?.vo.orderList[row] ?? 0;
  }

  hasActiveSubscription(card: SubscriptionCard): boolean {
    return !!this.findActiveSubscription(SUBSCRIPTION_CARDS[card].id);
  }

  getTotalSubscriptionBenefit(perk: CardBenefit): number {
    const owned = Object.values(SUBSCRIPTION_CARDS).filter(({ id }) => this.findActiveSubscription(id));
    return owned.reduce((sum, card) => sum + card[perk], 0);
  }

  ownsProduct({ id, type }: Readonly<PayShopRow>): boolean {
    return type === PayType.Subscription
      ? !!this.findActiveSubscription(id)
      : id === PayId.NewUserPack && this.checkOrder(id) > 0;
  }

  checkSubscribeCanGet({ id }: Readonly<PayShopRow>): boolean {
    const card = this.findActiveSubscription(id);
    return !!card && card.getRewardDay !== getCurrentMonthAndDay();
  }

  /**
   * Gives the player the daily reward of a subscription card. Returns false if the reward was already claimed, or if
   * the player doesn't own the card.
   */
  claimSubscriptionReward(row: Readonly<PayShopRow>): boolean {
    if (!this.checkSubscribeCanGet(row)) return false;
    const card = this.findActiveSubscription(row.id)!;
    card.getRewardDay = getCurrentMonthAndDay();
    card.getRewardNum++;
    // A card is removed after its last reward has been claimed.
    if (getDaysLeft(card) <= 0) this.rVo.subscribeList.delete(card);
    this.recordVo.SaveData();
    Notifier.send(ListenID.Item_GetReward, Manager.items!.arrToReward(row.reward[1]));
    Notifier.send(ListenID.Shop_InfoUpDate);
    return true;
  }

  getFromPrice({ productId, buyValue }: Readonly<PayShopRow>): string | number {
    return this.payList.find(({ product }) => product === productId)?.formPrice ?? buyValue;
  }

  private findActiveSubscription(row: number): Subscription | undefined {
    return this.recordVo?.vo.subscribeList.find((card) => card.id === row && !isSubscriptionExpired(card));
  }
}
