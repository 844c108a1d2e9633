import { Cfg } from '#game/config/Cfg';
import { GameUtil } from '#game/util/GameUtil';

/**
 * Returns a random ID from a `PoolList` row, according to the row's weights. Returns undefined if the row is missing or
 * empty.
 */
export const pickRandomIdFromPool = (pool: number): number | undefined =>
  GameUtil.getRandomByWeightInArray(Cfg.PoolList.get(pool)?.Pool ?? [], 1)[0];
