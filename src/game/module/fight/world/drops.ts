import { Cfg } from '#game/config/Cfg';
import type { Drop } from '#game/config/columns';
import { GameUtil } from '#game/util/GameUtil';
import type { Reward } from '#game/vo/Reward';

/** One of the rows, drawn by weight; nothing when there are none or none has a weight. */
export function drawDrop(rows: readonly Drop[]): Reward[] {
  const entries = rows.map(([id, num, w, param]) => ({ id, num, w, param }));
  return GameUtil.weightGetList(entries, 1).map(({ id, num, param }) => {
    const row = Cfg.CurrencyConfig.get(id);
    return { id, num, param, type: row?.type, rarity: row?.rarity };
  });
}
