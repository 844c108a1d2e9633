import { type Node, NodeStore } from '#engine';
import { Manager } from '#game/manager/Manager';

/** Finished tips of one prefab, kept for the next one. */
export class TipPool {
  private readonly idle = new NodeStore();

  constructor(private readonly path: string) {}

  /** Null when the prefab can't be loaded, which the loader reports. */
  async take(): Promise<Node | null> {
    return this.idle.get() ?? Manager.loader.loadPrefab(this.path).catch(() => null);
  }

  put(node: Node): void {
    this.idle.put(node);
  }
}
