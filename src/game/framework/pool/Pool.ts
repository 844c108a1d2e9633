import { log } from '#engine';
import { type DespawnCallback, type PoolItem, type PoolItemFactory, PoolSpawner } from './PoolSpawner';

/** The pool of one owner, with a spawner for each type of item. */
export class Pool {
  onDelSpawner: ((id: string) => void) | null = null;
  private readonly _spawners = new Map<string, PoolSpawner>();
  private isDestroyed = false;

  constructor(
    readonly poolType: string,
    /** Value of `this` in all factories and callbacks. */
    readonly target: object | null,
  ) {}

  createSpawner(
    id: string,
    factory: PoolItemFactory,
    despawned: DespawnCallback | null = null,
    preload = 0,
    cullAbove = -1,
  ): void {
    if (this.isDestroyed) log.warn(`pool has destroy!!! ${id}`);
    else if (this._spawners.has(id)) log.error(`createSpawner already create id:${id}`);
    else this._spawners.set(id, new PoolSpawner(id, this, factory, despawned, preload, cullAbove));
  }

  isExitsSpawner(id: string): boolean {
    return this._spawners.has(id);
  }

  getSpawner(id: string): PoolSpawner | undefined {
    const spawner = this._spawners.get(id);
    if (!spawner) log.warn(`Pool.getSpawner null ${this.poolType} ${id}`);
    return spawner;
  }

  spawn(id: string, ...args: unknown[]): PoolItem | null {
    const spawner = this._spawners.get(id);
    if (spawner) return spawner.spawnInstance(...args);
    log.error(`${this.poolType} can't find spawner id:${id}`);
    return null;
  }

  /** Returns an item to its spawner, even if the spawner has since been removed from this pool. */
  despawn(item: PoolItem | null | undefined, destroy = false): void {
    if (!item) {
      log.warn(`${this.poolType} data is null`);
      return;
    }
    item.spawner?.despawnInstance(item, destroy);
    if (!destroy) item.spawner?.smoothClear();
  }

  delSpawner(id: string): void {
    this._spawners.get(id)?.destroy();
    this._spawners.delete(id);
  }

  /** Removes all spawners. The pool can still be used. */
  _clear(): void {
    for (const id of [...this._spawners.keys()]) this.delSpawner(id);
  }

  _destroy(): void {
    this._clear();
    this.isDestroyed = true;
  }
}
