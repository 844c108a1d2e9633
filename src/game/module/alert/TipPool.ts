import { type Node, UnusedNodePool } from '#engine';
import { Manager } from '#game/manager/Manager';

/** Keeps the nodes of finished tips, so that they can be reused. */
export class TipPool {
  private readonly freeNodes = new UnusedNodePool();

  constructor(private readonly path: string) {}

  /** Resolves to null if the prefab failed to load, which the loader reports. */
  async take(): Promise<Node | null> {
    return this.freeNodes.get() ?? Manager.loader.loadPrefab(this.path).catch(() => null);
  }

  put(node: Node): void {
    this.freeNodes.put(node);
  }
}
