import { type Node, NodePool } from '#engine';
import { Manager } from '#game/manager/Manager';

/** Finished tips of one prefab, kept for the next one. */
export class TipPool {
  private readonly idle = new NodePool();

  constructor(private readonly path: string) {}

  async take(): Promise<Node> {
    return this.idle.get() ?? Manager.loader.loadPrefab(this.path);
  }

  put(node: Node): void {
    this.idle.put(node);
  }
}
