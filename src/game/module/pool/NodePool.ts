import { PoolManager, type PoolSpawner } from '#game/framework/Pool';
import { NodePoolItem } from './NodePoolItem';

const MAX_IDLE_NODES_PER_PREFAB = 1;

/** Creates instances of prefabs by their path, and reuses the instances that were returned to the pool. */
class PrefabNodePool {
  private readonly _pool = PoolManager.create('NodePool', this);

  /**
   * Returns an item immediately. When the item's node is ready, it is passed to the callback of
   * `setNodeAssetFinishCall`.
   */
  spawn(path: string): NodePoolItem {
    if (!this._pool.isExitsSpawner(path))
      this._pool.createSpawner(path, this.nodeCreateDelegate, null, 0, MAX_IDLE_NODES_PER_PREFAB);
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

  /** Clears all prefab pools. Nodes that are in use aren't destroyed. */
  clear(): void {
    this._pool._clear();
  }

  nodeCreateDelegate(path: string, spawner: PoolSpawner): NodePoolItem {
    return new NodePoolItem(path, spawner);
  }
}

export const NodePool = new PrefabNodePool();
