import { PoolManager, type PoolSpawner } from '#game/framework/Pool';
import { NodePoolItem } from './NodePoolItem';

const KEEP_IDLE = 1;

/** Hands out instances of prefabs by path and takes them back for reuse. */
class PrefabNodePool {
  private readonly _pool = PoolManager.create('NodePool', this);

  /** The item at once; its node through `setNodeAssetFinishCall`. */
  spawn(path: string): NodePoolItem {
    if (!this._pool.isExitsSpawner(path))
      this._pool.createSpawner(path, this.nodeCreateDelegate, null, 0, KEEP_IDLE);
    return this._pool.spawn(path) as NodePoolItem;
  }

  spawnASync(path: string): Promise<NodePoolItem> {
    return new Promise((resolve, reject) => {
      const item = this.spawn(path);
      item.setNodeAssetFinishCall((node) => {
        if (node) return resolve(item);
        this.despawn(item);
        reject();
      });
    });
  }

  despawn(item: NodePoolItem | null | undefined, destroy = false): void {
    this._pool.despawn(item, destroy);
  }

  /** Forgets every path; nodes that are out stay with their holders. */
  clear(): void {
    this._pool._clear();
  }

  nodeCreateDelegate(path: string, spawner: PoolSpawner): NodePoolItem {
    return new NodePoolItem(path, spawner);
  }
}

export const NodePool = new PrefabNodePool();
