import { Component, component } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { GridView } from './GridView';

/** Base class of the cells in a `GridView`. The grid reuses each cell for different entries. */
@component('GridViewCell')
export class GridViewCell<Entry = unknown> extends Component {
  ower!: GridView<Entry>;

  /** Called when `ListenID.Refresh_Item` is sent. Cells that don't need the event leave this undefined. */
  onRefreshState?(payload?: unknown): void;

  /** Called once after the cell's node was created. */
  onInit(): void {}

  onRefresh(_data: Entry, _index: number): void {}

  override onEnable(): void {
    if (this.onRefreshState) Notifier.addListener(ListenID.Refresh_Item, this.onRefreshState, this);
  }

  override onDisable(): void {
    if (this.onRefreshState) Notifier.removeListener(ListenID.Refresh_Item, this.onRefreshState, this);
  }
}
