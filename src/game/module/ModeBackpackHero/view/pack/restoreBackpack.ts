import type { Point } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { isJsonObject } from '#game/vo/fields';
import { BlockSize } from '../../game/definitions';
import type { M20Prop } from '../../game/items/M20Prop';
import type { SavedItem, SavedPack } from '../../game/RecordData';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

/** Removes entries without a valid position, so that the remaining ones can still be restored. */
const getEntriesWithPosition = <T extends { pos: Point }>(entries: T[]): T[] =>
  entries.filter((entry) => isJsonObject(entry?.pos));

/** Restores the cells and items of a saved backpack. Items that no longer exist in the tables are left out. */
export async function restoreBackpack(view: M20_Fight_PackView, saved: SavedPack): Promise<void> {
  const { grid } = view;
  grid.offset.set(saved.OffsetBolck);
  for (const { pos } of getEntriesWithPosition(saved.Block2))
    grid.addBackpackCell({ x: pos.x / BlockSize, y: pos.y / BlockSize });

  const createItem = async (entry: SavedItem): Promise<M20Prop | undefined> => {
    const row = Cfg.EquipMergeLv.tryGet(entry.id)[1];
    const item = row && (await view.newProp(row, { x: entry.pos.x, y: entry.pos.y }, entry));
    item?.readData(entry);
    return item;
  };
  /** Creates the items at the same time, so that they load faster, and then places them in their saved order. */
  const restoreItems = async (
    entries: SavedItem[],
    place: (item: M20Prop, entry: SavedItem) => void,
  ): Promise<void> => {
    const validEntries = getEntriesWithPosition(entries);
    const items = await Promise.all(validEntries.map(createItem));
    for (const [i, item] of items.entries()) if (item) place(item, validEntries[i]);
  };

  await restoreItems(saved.EquipList, (item, { cells }) => {
    // Older saves only contain the position of an item, not its cells.
    const itemCells = Array.isArray(cells)
      ? (cells as Point[]).flatMap(
          (position) => grid.backpackCells.find(({ mapPos }) => position && mapPos.equals(position)) ?? [],
        )
      : grid.getCellsAt(item.curPoint);
    if (itemCells.length === item.pointList.length) view.setInPack(item, itemCells);
    else view.setInSpareBox(item);
  });
  await restoreItems(saved.SpareList, (item) => view.setInSpareBox(item));
  await restoreItems(saved.StoreList, (item) => view.storageSlot.setInStore(item));
  view.fit();
  view.resetBtn();
  view.notifyItemsChanged();
}
