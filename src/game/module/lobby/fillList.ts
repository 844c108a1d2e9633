import type { Node } from '#engine';

/** Shows an entry for each item, and hides the unused entries. The first child of the list is the template. */
export function fillList<Item>(
  list: Node,
  items: readonly Item[],
  showItem: (entry: Node, item: Item, index: number) => void,
): void {
  items.forEach((item, i) => {
    showItem(list.findOrAddChild(i).setActive(true), item, i);
  });
  for (const entry of list.children.slice(items.length)) entry.setActive(false);
}
