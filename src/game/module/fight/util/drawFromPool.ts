import { Cfg } from '#game/config/Cfg';
import { GameUtil } from '#game/util/GameUtil';

/** One id of a `PoolList` row, as often as its weight says; none when there is nothing to draw. */
export const drawFromPool = (pool: number): number | undefined =>
  GameUtil.getRandomByWeightInArray(Cfg.PoolList.get(pool)?.Pool ?? [], 1)[0];
