import type { Point } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { isFields } from '#game/vo/kinds';
import type { M20Prop } from '../../game/items/M20Prop';
import { BlockSize } from '../../game/kinds';
import type { SavedPack, SavedProp } from '../../game/RecordData';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

/** What is broken can't be laid anywhere. It must not cost the player the rest. */
const placed = <T extends { pos: Point }>(entries: T[]): T[] =>
  entries.filter((entry) => isFields(entry?.pos));

/** Everything is again where it was when the run was stored. What the tables no longer know is left out. */
export async function restorePack(view: M20_Fight_PackView, saved: SavedPack): Promise<void> {
  const { grid } = view;
  grid.offset.set(saved.OffsetBolck);
  for (const { pos } of placed(saved.Block2)) grid.grow({ x: pos.x / BlockSize, y: pos.y / BlockSize });

  const make = async (entry: SavedProp): Promise<M20Prop | undefined> => {
    const row = Cfg.EquipMergeLv.tryGet(entry.id)[1];
    const item = row && (await view.newProp(row, { x: entry.pos.x, y: entry.pos.y }, entry));
    item?.readData(entry);
    return item;
  };
  const makeAll = async (entries: SavedProp[]) => {
    const made = await Promise.all(placed(entries).map(async (entry) => [await make(entry), entry] as const));
    return made.filter((pair): pair is readonly [M20Prop, SavedProp] => pair[0] !== undefined);
  };

  for (const [item, { cells }] of await makeAll(saved.EquipList)) {
    // Some runs only tell where it lay.
    const places = Array.isArray(cells)
      ? (cells as Point[]).map((place) => place && grid.cells.find(({ mapPos }) => mapPos.equals(place)))
      : item.curPoint.map((place) => grid.checkMap(place)[0]);
    const own = places.filter((cell) => !!cell);
    if (own.length === item.pointList.length) view.setInPack(item, own);
    else view.setInSpareBox(item);
  }
  for (const [item] of await makeAll(saved.SpareList)) view.setInSpareBox(item);
  for (const [item] of await makeAll(saved.StoreList)) view.store.setInStore(item);
  view.fit();
  view.resetBtn();
  view.changed();
}
