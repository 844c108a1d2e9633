import { component, field, Label, Node } from '#engine';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import type { DailyData } from '#game/vo/DailyData';
import {
  getOrCreateDailyOffers,
  haveOffersExpired,
  refreshOffers,
  refreshOffersAfterAd,
} from './dailyOffers';
import { M20_PartItem } from './M20_PartItem';
import { M20_ShopPartItem } from './M20_ShopPartItem';
import { type Offer, requiresAd } from './offers';

/** Offers that change when a countdown ends or when the player watches a rewarded ad. Most of them are discounted. */
@component('M20_ShopPartItem_daily')
export class M20_ShopPartItem_daily extends M20_ShopPartItem {
  /** Row with the refresh button. Hidden when no refreshes are left today. */
  @field(Node) refreshRow!: Node;
  /** Number of refreshes that are left today. */
  @field(Label) refreshCount!: Label;
  /** Row with the countdown to the next automatic refresh. */
  @field(Node) tickRow!: Node;
  @field(Label) refreshTick!: Label;

  /**
   * Discounts by offer ID. They stay the same until the offers change. Otherwise, a price could change just before the
   * player taps it.
   */
  private readonly priceFactorByOfferId = new Map<number, number>();

  private get day(): DailyData {
    return Manager.vo.userVo.dailyData;
  }

  override update(dt: number): void {
    super.update(dt);
    if (haveOffersExpired()) this.replaceOffers(() => refreshOffers(true));
    this.refreshTick.string = GameUtil.formatSeconds(this.day.shop_refreshCd).str;
  }

  override getList(): readonly Offer[] {
    return getOrCreateDailyOffers();
  }

  override resetView(): void {
    super.resetView();
    const [seconds, count] = Manager.vo.switchVo.refreshSetting;
    this.tickRow.setActive(seconds > 0);
    this.refreshRow.setActive(count > 0 && this.day.shop_refreshCount > 0);
    this.refreshCount.string = formatStr('今日剩余%d次', this.day.shop_refreshCount);
  }

  /** Replaces the offers. Called after the rewarded ad has been watched. */
  override refresh(): void {
    this.replaceOffers(refreshOffersAfterAd);
  }

  protected override showOffer(cell: Node, offer: Offer): void {
    cell.getComponent(M20_PartItem)!.setdata(offer, this.getPriceFactor(offer));
  }

  private replaceOffers(createOffers: () => void): void {
    this.priceFactorByOfferId.clear();
    createOffers();
    this.refreshData();
  }

  private getPriceFactor(offer: Offer): number {
    if (requiresAd(offer)) return 1;
    const storedDiscount = this.priceFactorByOfferId.get(offer.id);
    const discount =
      storedDiscount ?? GameUtil.getRandomByWeightInArray(Manager.vo.switchVo.shopDiscount, 1)[0] ?? 1;
    this.priceFactorByOfferId.set(offer.id, discount);
    return discount;
  }
}
