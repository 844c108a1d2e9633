import { Component, component } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { GridView } from './GridView';

/** Base of what a grid shows: one cell, filled anew for every entry that falls into it. */
@component('GridViewCell')
export class GridViewCell<Entry = unknown> extends Component {
  ower!: GridView<Entry>;

  /** A cell that defines it hears when shop and item cells are to be refreshed. */
  onRefreshState?(payload?: unknown): void;

  /** Once, when the cell's node is made. */
  onInit(): void {}

  onRefresh(_data: Entry, _index: number): void {}

  override onEnable(): void {
    if (this.onRefreshState) Notifier.addListener(ListenID.Refresh_Item, this.onRefreshState, this);
  }

  override onDisable(): void {
    if (this.onRefreshState) Notifier.removeListener(ListenID.Refresh_Item, this.onRefreshState, this);
  }
}
