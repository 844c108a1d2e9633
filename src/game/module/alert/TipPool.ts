import { type Node, ReusableNodePool } from '#engine';
import { Manager } from '#game/manager/Manager';

/** Stores the nodes of finished tips so that they can be reused. */
export class TipPool {
  private readonly unusedNodes = new ReusableNodePool();

  constructor(private readonly path: string) {}

  /**
   * Returns an unused node, or creates a new one. Resolves to null if the prefab can't be loaded, which the loader
   * reports as an error.
   */
  async take(): Promise<Node | null> {
    return this.unusedNodes.get() ?? Manager.loader.loadPrefab(this.path).catch(() => null);
  }

  put(node: Node): void {
    this.unusedNodes.put(node);
  }
}
