import { log } from '#engine';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import type { Pool } from './Pool';

/** An object that can be pooled. */
export interface PoolItem {
  /** The spawner that created this item, set by the factory. */
  spawner?: PoolSpawner | null;
  /** Called each time the item is taken from the pool. Has to reset the item, because the pool doesn't. */
  reuse(...args: unknown[]): void;
  unuse(): void;
  destroy(): void;
}

export type PoolItemFactory = (id: string, spawner: PoolSpawner) => PoolItem | null | undefined;
export type DespawnCallback = (item: PoolItem) => void;

const CULL_INTERVAL_SECONDS = 60;
/** How many more culling passes follow if `smoothClear` is called again. Each pass destroys a few free items. */
const MAX_CULL_PASSES = 60;
const MAX_CULLED_ITEMS_PER_PASS = 5;

/** Manages the items of one type. Free items are reused, or gradually destroyed if they are no longer needed. */
export class PoolSpawner {
  /** Number of items that are in use. */
  runNum = 0;
  /** Free items, oldest first. */
  private _spawneds: PoolItem[] = [];
  private readonly itemsInUse = new Set<PoolItem>();
  /** Whether no item has been requested since `smoothClear` was called. All free items can then be destroyed. */
  private _clearing = false;
  private _cullWatcher: Watcher | undefined;
  private _isPreload = false;
  /** Whether the pool has removed this spawner. Items that are returned later are destroyed. */
  private isDestroyed = false;

  constructor(
    private readonly _id: string,
    private readonly _pool: Pool,
    private readonly _spawnedCall: PoolItemFactory | null,
    private readonly _despawnedCall: DespawnCallback | null = null,
    private readonly _preloadCount = 0,
    /**
     * Free items are only destroyed if there are more than this number. After `smoothClear`, all free items are
     * destroyed until an item is requested again.
     */
    readonly cullAbove = -1,
  ) {}

  get Id(): string {
    return this._id;
  }

  spawnInstance(...args: unknown[]): PoolItem | null {
    this._clearing = false;
    const item = this._spawneds.shift() ?? this.spawnNew();
    this.runNum++;
    if (item) {
      this.itemsInUse.add(item);
      item.reuse(...args);
    }
    return item;
  }

  /**
   * Returns an item to the spawner. The result is false if the item wasn't in use, or if the owner's callback failed.
   */
  despawnInstance(item: PoolItem | null | undefined, destroy = false, notify = true): boolean {
    if (!item) {
      log.error(`despawnInstance data is null, Pool-${this._pool.poolType}`);
      return false;
    }
    if (!this.itemsInUse.delete(item)) return false;
    item.unuse();
    this.runNum--;
    if (destroy || this.isDestroyed) item.destroy();
    else this._spawneds.push(item);
    return notify ? this.despawnEvent(item) : true;
  }

  despawnEvent(item: PoolItem): boolean {
    try {
      this._despawnedCall?.call(this._pool.target, item);
      return true;
    } catch (error) {
      log.report(`Pool ${this._pool.poolType} ${this._id}`, error);
      return false;
    }
  }

  spawnNew(): PoolItem | null {
    if (this._spawnedCall) return this._spawnedCall.call(this._pool.target, this._id, this) ?? null;
    log.error(`spawnedCall is null ${this._id}`);
    return null;
  }

  preloadInstances(): void {
    if (this._isPreload) return;
    this._isPreload = true;
    for (let i = 0; i < this._preloadCount; i++) {
      const item = this.spawnNew();
      item?.unuse();
      if (item) this._spawneds.push(item);
    }
  }

  /** Starts to destroy all free items gradually. If this is already in progress, it continues for another hour. */
  smoothClear(): void {
    if (this.isDestroyed) return;
    this._clearing = true;
    if (this._cullWatcher?.enable) this._cullWatcher.times = MAX_CULL_PASSES;
    else this._cullWatcher = Time.delay(CULL_INTERVAL_SECONDS, this.cullDespawned, null, this, -1);
  }

  cullDespawned(): void {
    const limit = this._clearing ? 0 : Math.max(this.cullAbove, 0);
    if (this._spawneds.length <= limit) return;
    for (const item of this._spawneds.splice(-MAX_CULLED_ITEMS_PER_PASS)) item.destroy();
  }

  clearPoolItem(item: PoolItem): void {
    const index = this._spawneds.indexOf(item);
    if (index < 0) return;
    this._spawneds.splice(index, 1);
    item.destroy();
  }

  clear(): void {
    const freeItems = this._spawneds;
    this._spawneds = [];
    for (const item of freeItems) item.destroy();
  }

  destroy(): void {
    this.isDestroyed = true;
    this._pool.onDelSpawner?.call(this._pool.target, this._id);
    this._cullWatcher?.cancel();
    this._cullWatcher = undefined;
    this.clear();
  }
}
