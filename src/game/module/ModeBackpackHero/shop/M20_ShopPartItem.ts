import { Component, component, field, Label, Node } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { M20_PartItem } from './M20_PartItem';
import type { Offer } from './offers';

/** A section of the shop: a row of offers. It is drawn anew when it is seen, and after whatever the player gets or pays. */
@component('M20_ShopPartItem')
export class M20_ShopPartItem extends Component {
  @field(Label) title!: Label;
  /** Begins with a cell to copy. */
  @field(Node) list!: Node;

  protected content: readonly Offer[] = [];
  private isStale = false;

  override start(): void {
    this.refreshData();
  }

  override onEnable(): void {
    this.listen(true);
    this.redrawSoon();
  }

  override onDisable(): void {
    this.listen(false);
  }

  override update(_dt: number): void {
    if (!this.isStale) return;
    this.isStale = false;
    this.resetView();
  }

  /** Begins anew, under another heading. */
  setData({ title }: { title: string }): void {
    this.title.string = title;
    this.refreshData();
  }

  /** The player wants other goods: most sections have none. */
  refresh(): void {}

  /** Asks anew what is sold. */
  refreshData(): void {
    this.content = this.getList();
    this.isStale = false;
    this.resetView();
  }

  getList(): readonly Offer[] {
    return [];
  }

  resetView(): void {
    this.content.forEach((offer, i) => {
      this.showOffer(this.list.findOrAddChild(i).setActive(true), offer);
    });
    for (const cell of this.list.children.slice(this.content.length)) cell.setActive(false);
  }

  protected showOffer(cell: Node, offer: Offer): void {
    cell.getComponent(M20_PartItem)!.setdata(offer);
  }

  protected redrawSoon(): void {
    this.isStale = true;
  }

  private listen(on: boolean): void {
    Notifier.changeListener(on, ListenID.Item_GoodsChange, this.redrawSoon, this);
    Notifier.changeListener(on, ListenID.Refresh_Item, this.redrawSoon, this);
  }
}
