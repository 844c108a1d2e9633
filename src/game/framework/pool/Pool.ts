import { log } from '#engine';
import { type AfterDespawn, type Factory, type PoolItem, PoolSpawner } from './PoolSpawner';

/** One owner's pool, with a spawner for each kind of item. */
export class Pool {
  onDelSpawner: ((id: string) => void) | null = null;
  private readonly _spawners = new Map<string, PoolSpawner>();
  private destroyed = false;

  constructor(
    readonly poolType: string,
    /** On whom the factories and callbacks run. */
    readonly target: object | null,
  ) {}

  createSpawner(
    id: string,
    factory: Factory,
    despawned: AfterDespawn | null = null,
    preload = 0,
    cullAbove = -1,
  ): void {
    if (this.destroyed) log.warn(`pool has destroy!!! ${id}`);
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

  /** Returns an item to the spawner that made it, which may have left this pool meanwhile. */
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

  /** Forgets every kind; the pool stays usable. */
  _clear(): void {
    for (const id of [...this._spawners.keys()]) this.delSpawner(id);
  }

  _destroy(): void {
    this._clear();
    this.destroyed = true;
  }
}
