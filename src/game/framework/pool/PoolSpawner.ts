import { log } from '#engine';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import type { Pool } from './Pool';

/** What can be pooled. */
export interface PoolItem {
  /** Who made it, set by the factory. */
  spawner?: PoolSpawner | null;
  /** Makes it ready for its next holder: the pool itself resets nothing. */
  reuse(...args: unknown[]): void;
  unuse(): void;
  destroy(): void;
}

export type Factory = (id: string, spawner: PoolSpawner) => PoolItem | null | undefined;
export type AfterDespawn = (item: PoolItem) => void;

const CULL_SECONDS = 60;
/** So many passes follow the latest return of an item. */
const CULL_PASSES = 60;
const CULLED_AT_ONCE = 5;

/** The items of one kind: keeps the free ones, hands them out again and slowly destroys what nobody needs. */
export class PoolSpawner {
  /** Items handed out and not yet returned. */
  runNum = 0;
  /** Free items, oldest first. */
  private _spawneds: PoolItem[] = [];
  private readonly out = new Set<PoolItem>();
  /** No item was handed out since the last return. */
  private _clearing = false;
  private _cullWatcher: Watcher | undefined;
  private _isPreload = false;
  /** The pool has forgotten this kind: what still comes back has no further holder. */
  private isOver = false;

  constructor(
    private readonly _id: string,
    private readonly _pool: Pool,
    private readonly _spawnedCall: Factory | null,
    private readonly _despawnedCall: AfterDespawn | null = null,
    private readonly _preloadCount = 0,
    /** As long as items are in demand, a pass leaves this many free ones alone. */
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
      this.out.add(item);
      item.reuse(...args);
    }
    return item;
  }

  /** Takes an item back; false when there was nothing to take or the owner's callback failed. */
  despawnInstance(item: PoolItem | null | undefined, destroy = false, notify = true): boolean {
    if (!item) {
      log.error(`despawnInstance data is null, Pool-${this._pool.poolType}`);
      return false;
    }
    if (!this.out.delete(item)) return false;
    item.unuse();
    this.runNum--;
    if (destroy || this.isOver) item.destroy();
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

  /** Begins to destroy surplus items, or goes on with it for another hour. */
  smoothClear(): void {
    if (this.isOver) return;
    this._clearing = true;
    if (this._cullWatcher?.enable) this._cullWatcher.times = CULL_PASSES;
    else this._cullWatcher = Time.delay(CULL_SECONDS, this.cullDespawned, null, this, -1);
  }

  cullDespawned(): void {
    const limit = this._clearing ? 0 : Math.max(this.cullAbove, 0);
    if (this._spawneds.length <= limit) return;
    for (const item of this._spawneds.splice(-CULLED_AT_ONCE)) item.destroy();
  }

  clearPoolItem(item: PoolItem): void {
    const place = this._spawneds.indexOf(item);
    if (place < 0) return;
    this._spawneds.splice(place, 1);
    item.destroy();
  }

  clear(): void {
    const free = this._spawneds;
    this._spawneds = [];
    for (const item of free) item.destroy();
  }

  destroy(): void {
    this.isOver = true;
    this._pool.onDelSpawner?.call(this._pool.target, this._id);
    this._cullWatcher?.cancel();
    this._cullWatcher = undefined;
    this.clear();
  }
}
