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
  const createItems = async (entries: SavedItem[]) => {
    const createdItems = await Promise.all(
      getEntriesWithPosition(entries).map(async (entry) => [await createItem(entry), entry] as const),
    );
    return createdItems.filter((pair): pair is readonly [M20Prop, SavedItem] => pair[0] !== undefined);
  };

  for (const [item, { cells }] of await createItems(saved.EquipList)) {
    // Older saves only contain the position of an item, not its cells.
    const savedCells = Array.isArray(cells)
      ? (cells as Point[]).map(
          (position) => position && grid.backpackCells.find(({ mapPos }) => mapPos.equals(position)),
        )
      : item.curPoint.map((position) => grid.checkMap(position)[0]);
    const itemCells = savedCells.filter((cell) => !!cell);
    if (itemCells.length === item.pointList.length) view.setInPack(item, itemCells);
    else view.setInSpareBox(item);
  }
  for (const [item] of await createItems(saved.SpareList)) view.setInSpareBox(item);
  for (const [item] of await createItems(saved.StoreList)) view.storageSlot.setInStore(item);
  view.fit();
  view.resetBtn();
  view.notifyItemsChanged();
}
