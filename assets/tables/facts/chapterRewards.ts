import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { Goods, WinReward } from '#game/config/columns';

/*
 * What the chapters pay. `npm run play -- --month` tells whether a player gets on with it, and whether he has a use for
 * all of it.
 */

/** Each chapter brings so many more fragments than the one before it, as levels cost more and more of them. */
const GROWTH = 1.12;
const growthOf = (chapter: number): number => GROWTH ** (chapter - 1);
const coinsOf = (chapter: number): number => 100 + 10 * (chapter - 1);

/** From this chapter on each brings fragments of one epic piece, in turn: first of those that are won in no other way. */
const FIRST_EPIC = 9;
export const epics = [1012, 1014, 1015, 1009, 1010, 1011, 1013];

/** For a win; harder difficulties pay by their factor. */
export function winRewards(chapter: number, factor: number): WinReward[] {
  const growth = growthOf(chapter);
  const full: Goods[] = [
    [Item.Coin, coinsOf(chapter)],
    [Item.Equipfragments, 5 * growth],
    [Item.BEquipfragments, 4 * growth],
  ];
  if (chapter >= FIRST_EPIC) full.push([epics[(chapter - FIRST_EPIC) % epics.length], growth]);
  return full.map(([item, count]) => [item, Math.round(count * factor), 0]);
}

/** Every so many chapters the ring's fragments wait, so that nobody has to be a master to see some. */
const RING_EVERY = 5;
const ring: Goods = [Item.SEquipfragments, 3];

/** In the boxes along the way, once each; a treasure takes the place of the last one's coins. */
export function progressBoxes(
  chapter: number,
  treasure = chapter % RING_EVERY === 0 ? ring : undefined,
): number[][] {
  const growth = growthOf(chapter);
  const coins = coinsOf(chapter);
  return [
    [Item.Coin, coins, Item.Equipfragments, Math.round(6 * growth)],
    [Item.Coin, 2 * coins, Item.BEquipfragments, Math.round(5 * growth)],
    [Item.Diamond, 50, ...(treasure ?? [Item.Coin, 3 * coins])],
  ];
}
