import { Component, component, field, Label, Node } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { fillList } from '../fillList';
import { M20_PartItem } from './M20_PartItem';
import type { Offer } from './offers';

/**
 * A section of the shop with a list of offers. It is updated when it becomes visible and when the player's goods
 * change.
 */
@component('M20_ShopPartItem')
export class M20_ShopPartItem extends Component {
  @field(Label) title!: Label;
  /** List of the offers. The first child is the template. */
  @field(Node) list!: Node;

  protected content: readonly Offer[] = [];
  private needsContentUpdate = false;

  override start(): void {
    this.refreshData();
  }

  override onEnable(): void {
    this.setListening(true);
    this.scheduleContentUpdate();
  }

  override onDisable(): void {
    this.setListening(false);
  }

  override update(_dt: number): void {
    if (!this.needsContentUpdate) return;
    this.needsContentUpdate = false;
    this.resetView();
  }

  /** Changes the title and reloads the offers. */
  setData({ title }: { title: string }): void {
    this.title.string = title;
    this.refreshData();
  }

  /** Click handler of the refresh button, which only some sections have. */
  refresh(): void {}

  /** Reloads the offers and displays them. */
  refreshData(): void {
    this.content = this.getList();
    this.needsContentUpdate = false;
    this.resetView();
  }

  getList(): readonly Offer[] {
    return [];
  }

  resetView(): void {
    fillList(this.list, this.content, (cell, offer) => this.showOffer(cell, offer));
  }

  protected showOffer(cell: Node, offer: Offer): void {
    cell.getComponent(M20_PartItem)!.setdata(offer);
  }

  protected scheduleContentUpdate(): void {
    this.needsContentUpdate = true;
  }

  private setListening(on: boolean): void {
    Notifier.changeListener(on, ListenID.Item_GoodsChange, this.scheduleContentUpdate, this);
    Notifier.changeListener(on, ListenID.Refresh_Item, this.scheduleContentUpdate, this);
  }
}
