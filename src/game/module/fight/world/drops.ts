import { Cfg } from '#game/config/Cfg';
import type { DropEntry } from '#game/config/columnTypes';
import { GameUtil } from '#game/util/GameUtil';
import type { Reward } from '#game/vo/Reward';

/**
 * Picks one of the rows at random, according to their weights. Returns an empty list if there are no rows or all
 * weights are 0.
 */
export function pickRandomDrop(rows: readonly DropEntry[]): Reward[] {
  const entries = rows.map(([id, num, w, param]) => ({ id, num, w, param }));
  return GameUtil.weightGetList(entries, 1).map(({ id, num, param }) => {
    const row = Cfg.CurrencyConfig.get(id);
    return { id, num, param, type: row?.type, rarity: row?.rarity };
  });
}
