import type { Node } from './node';

/** Stores unused nodes, so that they can be reused instead of created again. */
export class ReusableNodePool {
  private readonly nodes: Node[] = [];

  /** Returns the node that was added last, or null if the pool is empty. */
  get(): Node | null {
    let node = this.nodes.pop();
    while (node && !node.isValid) node = this.nodes.pop();
    return node ?? null;
  }

  put(node: Node): void {
    if (this.nodes.includes(node)) return;
    node.removeFromParent();
    this.nodes.push(node);
  }

  size(): number {
    return this.nodes.filter((node) => node.isValid).length;
  }
}
