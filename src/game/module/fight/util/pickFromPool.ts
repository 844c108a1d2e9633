import { Cfg } from '#game/config/Cfg';
import { GameUtil } from '#game/util/GameUtil';

/** Returns a random id from a `PoolList` row, according to its weights. Undefined if the row is missing or empty. */
export const pickFromPool = (pool: number): number | undefined =>
  GameUtil.getRandomByWeightInArray(Cfg.PoolList.get(pool)?.Pool ?? [], 1)[0];
