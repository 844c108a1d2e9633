import { component, field, type GameTouchEvent, Label, Node, RichText, Sprite, tween } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { arrangeCards } from '#game/module/fight/buff/view/arrangeCards';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { Reward } from '#game/vo/Reward';
import { getItemRow } from './rewards';

/** An item that the player can choose. Items that require a rewarded ad are displayed last. */
export interface RewardOffer extends Reward {
  isAd: number;
}

export interface ChoiceParam {
  getPool: (again?: ChoiceParam & { isReset: true }) => RewardOffer[];
  /** Number of items that the player can take. The default is 1. */
  selectLimt?: number;
  /** Additional data for `getPool`. */
  [more: string]: unknown;
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/common/Item_Reward2C1View': Item_Reward2C1View;
  }
}

/**
 * Seconds that the cells take to appear. They ignore taps until then, because a tap may have been meant for the fight.
 */
const OFFER_ENTRANCE_SECONDS = 0.3;

/** Offers several items. The player can take one of them, or all of them for a rewarded ad. */
@component('Item_Reward2C1View')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class Item_Reward2C1View extends Pop<ChoiceParam> {
  /** Contains a cell for each offered item. The first cell is the template. */
  @field(Node) root!: Node;
  private offers: RewardOffer[] = [];
  private pickedOffers: RewardOffer[] = [];

  /** Number of items that the player can take, which is never more than the number of offered items. */
  get selectLimt(): number {
    return Math.min(this.param.selectLimt || 1, this.offers.length);
  }

  override setInfo(): void {
    this.resetList(this.param.getPool());
  }

  resetList(offers: RewardOffer[]): void {
    this.offers = offers.sort((a, b) => a.isAd - b.isAd);
    this.pickedOffers = [];
    this.unscheduleAllCallbacks();
    this.root.hideAllChildren();
    if (offers.length === 0) {
      this.close();
      return;
    }
    const cells = offers.map((offer, i) => this.showOffer(offer, i));
    arrangeCards(this.root, cells);
    this.scheduleOnce(() => this.enableCellTaps(cells), OFFER_ENTRANCE_SECONDS);
  }

  /**
   * Replaces the offered items. Called after the rewarded ad has been watched. The button is hidden after its first
   * use.
   */
  adResetAllBuff(): void {
    if (this.isFull) return;
    this.nodeArr[0].setActive(false);
    this.resetList(this.param.getPool({ ...this.param, isReset: true }));
  }

  /** Gives the player all offered items. Called after the rewarded ad has been watched. */
  adGetAllSkill(): void {
    if (this.isFull) return;
    this.pickedOffers = [...this.offers];
    this.grantPickedOffers();
    this.close();
  }

  private get isFull(): boolean {
    return this.pickedOffers.length >= this.selectLimt;
  }

  private showOffer({ id, num }: RewardOffer, index: number): Node {
    const cell = this.root.findOrAddChild(index).setAttribute({ active: true, scale: 0 });
    const row = getItemRow(id);
    const show = (path: string, name: string): void =>
      void Manager.loader.loadSpriteToSprit(path, cell.getComByPath(Sprite, name)!, this.node);
    cell.getComByPath(Label, 'name')!.string = row?.name ?? '';
    cell.getComByPath(Label, 'num')!.string = `x${num}`;
    cell.getComByPath(RichText, 'desc')!.text = row?.desc ?? '';
    show(GameSeting.getRarity(row?.rarity ?? 0).blockImg, 'frame');
    show(row?.icon ?? '', 'icon');
    cell.off('touchend');
    tween(cell).stopLast().to(OFFER_ENTRANCE_SECONDS, { scale: 1 }, { easing: 'backInOut' }).start();
    return cell;
  }

  private enableCellTaps(cells: Node[]): void {
    cells.forEach((cell, i) => {
      cell.on('touchend', ({ isTap }: GameTouchEvent) => isTap && this.pickOffer(this.offers[i], cell));
    });
  }

  private pickOffer(offer: RewardOffer, cell: Node): void {
    if (this.isFull || this.pickedOffers.includes(offer)) return;
    this.pickedOffers.push(offer);
    tween(cell).spring().start();
    if (!this.isFull) return;
    this.grantPickedOffers();
    for (const button of this.nodeArr) button.setActive(false);
    this.scheduleOnce(() => this.close(), 0.5);
  }

  private grantPickedOffers(): void {
    Notifier.send(ListenID.Item_GetReward, this.pickedOffers, false);
  }
}
