import type { PoolCounters } from '#game/module/fight/buff/cards';
import { poolType } from '../game/kinds';

const WEAPONS: number[] = [poolType.DragonBall, poolType.HighBuff, poolType.InitialWeapon];

/** What stands above a choice of cards. */
export const cardTitle = (pool: number, counters: PoolCounters | undefined): string =>
  counters?.title || (WEAPONS.includes(pool) ? '请选择武器' : '选择强化属性');
