import { Component, component } from '#engine';
import type { ListView } from './ListView';

/** Base of what a `ListView` shows: one node, filled anew for every entry that it comes to stand for. */
@component('ListItem')
export class ListItem<Entry = unknown> extends Component {
  itemID = 0;
  listParent: ListView<Entry> | null = null;

  initItem(id: number, _entry: Entry): void {
    this.itemID = id;
  }

  updateItem(id: number, _entry: Entry): void {
    this.itemID = id;
  }
}
