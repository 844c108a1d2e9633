import { Component, component } from '#engine';
import type { ListView } from './ListView';

/**
 * Base class of the items in a `ListView`. The list reuses each item for different entries. No prefab uses this
 * component.
 */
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
