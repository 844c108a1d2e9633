import { component, field, Label, Node, RichText, Sprite, tween } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { placeCards } from '#game/module/fight/buff/view/placeCards';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { Reward } from '#game/vo/Reward';
import { itemRow } from './rewards';

/** What can be chosen; those for a video stand last. */
export interface Offer extends Reward {
  isAd: number;
}

export interface ChoiceParam {
  getPool: (again?: ChoiceParam & { isReset: true }) => Offer[];
  /** Offers that the player takes, default 1. */
  selectLimt?: number;
  /** Whoever opens the choice may need more in `getPool`. */
  [more: string]: unknown;
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/common/Item_Reward2C1View': Item_Reward2C1View;
  }
}

/** Seconds in which a cell comes: a tap that was meant for the fight picks nothing. */
const ENTRANCE = 0.3;

/** A few things, of which the player takes one, or all for a video. */
@component('Item_Reward2C1View')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class Item_Reward2C1View extends Pop<ChoiceParam> {
  /** Holds a cell for each offer; the first is the template. */
  @field(Node) root!: Node;
  private offers: Offer[] = [];
  private picks: Offer[] = [];

  /** Never more than there is to take. */
  get selectLimt(): number {
    return Math.min(this.param.selectLimt || 1, this.offers.length);
  }

  override setInfo(): void {
    this.resetList(this.param.getPool());
  }

  resetList(offers: Offer[]): void {
    this.offers = offers.sort((a, b) => a.isAd - b.isAd);
    this.picks = [];
    this.unscheduleAllCallbacks();
    this.root.hideAllChildren();
    if (offers.length === 0) {
      this.close();
      return;
    }
    const cells = offers.map((offer, i) => this.showCell(offer, i));
    placeCards(this.root, cells);
    this.scheduleOnce(() => this.listen(cells), ENTRANCE);
  }

  /** Click handler: it runs when the video was watched, and once for each opening. */
  adResetAllBuff(): void {
    if (this.isFull) return;
    this.nodeArr[0].setActive(false);
    this.resetList(this.param.getPool({ ...this.param, isReset: true }));
  }

  /** Click handler, as above. */
  adGetAllSkill(): void {
    if (this.isFull) return;
    this.picks = [...this.offers];
    this.grant();
    this.close();
  }

  private get isFull(): boolean {
    return this.picks.length >= this.selectLimt;
  }

  private showCell({ id, num }: Offer, index: number): Node {
    const cell = this.root.findOrAddChild(index).setAttribute({ active: true, scale: 0 });
    const row = itemRow(id);
    const show = (path: string, name: string): void =>
      void Manager.loader.loadSpriteToSprit(path, cell.getComByPath(Sprite, name)!, this.node);
    cell.getComByPath(Label, 'name')!.string = row?.name ?? '';
    cell.getComByPath(Label, 'num')!.string = `x${num}`;
    cell.getComByPath(RichText, 'desc')!.text = row?.desc ?? '';
    show(GameSeting.getRarity(row?.rarity ?? 0).blockImg, 'frame');
    show(row?.icon ?? '', 'icon');
    cell.off('touchend');
    tween(cell).stopLast().to(ENTRANCE, { scale: 1 }, { easing: 'backInOut' }).start();
    return cell;
  }

  private listen(cells: Node[]): void {
    cells.forEach((cell, i) => {
      cell.on('touchend', () => this.pick(this.offers[i], cell));
    });
  }

  private pick(offer: Offer, cell: Node): void {
    if (this.isFull || this.picks.includes(offer)) return;
    this.picks.push(offer);
    tween(cell).spring().start();
    if (!this.isFull) return;
    this.grant();
    for (const button of this.nodeArr) button.setActive(false);
    this.scheduleOnce(() => this.close(), 0.5);
  }

  private grant(): void {
    Notifier.send(ListenID.Item_GetReward, this.picks, false);
  }
}
