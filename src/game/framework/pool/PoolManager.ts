import { log } from '#engine';
import { Pool } from './Pool';

const pools = new Map<string, Pool>();

/** Manages all pools of the game by their type. */
export const PoolManager = {
  isExist: (poolType: string): boolean => pools.has(poolType),

  create(poolType: string, target: object | null): Pool {
    const existing = pools.get(poolType);
    if (existing) {
      log.error(`Pool has Created:${poolType}`);
      return existing;
    }
    if (!target) log.error(`PoolManager.create target null ${poolType}`);
    const pool = new Pool(poolType, target);
    pools.set(poolType, pool);
    return pool;
  },

  destroy(poolType: string): void {
    pools.get(poolType)?._destroy();
    pools.delete(poolType);
  },

  clear(poolType: string): void {
    pools.get(poolType)?._clear();
  },
};
