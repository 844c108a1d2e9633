import { findClass, log } from '#engine';
import type { Pool } from './Pool';
import { PoolManager } from './PoolManager';
import type { PoolItem, PoolSpawner } from './PoolSpawner';

/** Base class of pools for plain objects, whose class is looked up by its registered name (`SpawnerName`). */
export class PoolMgrBase<T extends PoolItem = PoolItem> {
  protected _pool: Pool | null = null;

  constructor(protected readonly _poolType: string) {
    this.initPool();
  }

  /** Registered name of the items' class. */
  get SpawnerName(): string {
    return 'PoolItem';
  }

  /** Creates the pool, unless another owner has already created a pool of this type. */
  initPool(): void {
    if (!PoolManager.isExist(this._poolType)) this._pool = PoolManager.create(this._poolType, this);
  }

  spawn(): T | null {
    if (!this._pool) return null;
    if (!this._pool.isExitsSpawner(this.SpawnerName))
      this._pool.createSpawner(this.SpawnerName, this.compCreateDelegate);
    return this._pool.spawn(this.SpawnerName) as T | null;
  }

  despawn(item: T | null | undefined): void {
    if (this._pool) this._pool.despawn(item);
    else item?.destroy();
  }

  clone(source: T): T | null {
    const item = this.spawn();
    const itemSpawner = item?.spawner;
    return item && Object.assign(item, source, { spawner: itemSpawner });
  }

  compCreateDelegate(name: string, spawner: PoolSpawner): T | null {
    const type = findClass<T>(name);
    if (type) return Object.assign(new type(), { spawner });
    log.error(`compCreateDelegate can't find class by name ${name}`);
    return null;
  }
}
