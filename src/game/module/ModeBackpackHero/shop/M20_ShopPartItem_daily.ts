import { component, field, Label, Node } from '#engine';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import type { DailyData } from '#game/vo/DailyData';
import { dailyOffers, isTimeUp, renewForVideo, renewOffers } from './dailyOffers';
import { M20_PartItem } from './M20_PartItem';
import { M20_ShopPartItem } from './M20_ShopPartItem';
import { isForVideo, type Offer } from './offers';

/** Goods that change by the hour, or for a video; most of them are cheaper than usual. */
@component('M20_ShopPartItem_daily')
export class M20_ShopPartItem_daily extends M20_ShopPartItem {
  /** The button, and the row that it stands in. */
  @field(Node) refreshRow!: Node;
  @field(Label) refreshCount!: Label;
  @field(Node) tickRow!: Node;
  @field(Label) refreshTick!: Label;

  /** By offer: they hold until others come, so that no price changes under the player's finger. */
  private readonly discounts = new Map<number, number>();

  private get day(): DailyData {
    return Manager.vo.userVo.dailyData;
  }

  override update(dt: number): void {
    super.update(dt);
    if (isTimeUp()) this.renew(() => renewOffers(true));
    this.refreshTick.string = GameUtil.formatSeconds(this.day.shop_refreshCd).str;
  }

  override getList(): readonly Offer[] {
    return dailyOffers();
  }

  override resetView(): void {
    super.resetView();
    const [seconds, count] = Manager.vo.switchVo.refreshSetting;
    this.tickRow.setActive(seconds > 0);
    this.refreshRow.setActive(count > 0 && this.day.shop_refreshCount > 0);
    this.refreshCount.string = formatStr('今日剩余%d次', this.day.shop_refreshCount);
  }

  /** Click handler: the video has been watched. */
  override refresh(): void {
    this.renew(renewForVideo);
  }

  protected override showOffer(cell: Node, offer: Offer): void {
    cell.getComponent(M20_PartItem)!.setdata(offer, this.discountOf(offer));
  }

  private renew(draw: () => void): void {
    this.discounts.clear();
    draw();
    this.refreshData();
  }

  private discountOf(offer: Offer): number {
    if (isForVideo(offer)) return 1;
    const known = this.discounts.get(offer.id);
    const discount = known ?? GameUtil.getRandomByWeightInArray(Manager.vo.switchVo.shopDiscount, 1)[0] ?? 1;
    this.discounts.set(offer.id, discount);
    return discount;
  }
}
