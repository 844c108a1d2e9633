import { Component, component } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { GridView } from './GridView';

/** Base class of the cells in a `GridView`. A cell is filled again for each entry that it displays. */
@component('GridViewCell')
export class GridViewCell<Entry = unknown> extends Component {
  ower!: GridView<Entry>;

  /** If a cell defines this method, it is called when cells of shops and items should be refreshed. */
  onRefreshState?(payload?: unknown): void;

  /** Called once, when the node of the cell is created. */
  onInit(): void {}

  onRefresh(_data: Entry, _index: number): void {}

  override onEnable(): void {
    if (this.onRefreshState) Notifier.addListener(ListenID.Refresh_Item, this.onRefreshState, this);
  }

  override onDisable(): void {
    if (this.onRefreshState) Notifier.removeListener(ListenID.Refresh_Item, this.onRefreshState, this);
  }
}
