import type { Component } from '../core/component';
import type { Node } from '../core/node';

/** A component that is notified when its node is taken from the pool or returned to it. */
interface PoolHandler extends Component {
  reuse?(...args: unknown[]): void;
  unuse?(): void;
}

/** Stores unused nodes, so that they can be reused instead of created again. */
export class ReusableNodePool {
  private readonly nodes: Node[] = [];

  constructor(private readonly handler?: new () => Component) {}

  /**
   * Returns the node that was added last, or null if the pool is empty. `args` are passed to the handler's `reuse`
   * method.
   */
  get(...args: unknown[]): Node | null {
    let node = this.nodes.pop();
    while (node && !node.isValid) node = this.nodes.pop();
    if (!node) return null;
    this.getPoolHandler(node)?.reuse?.(...args);
    return node;
  }

  put(node: Node): void {
    if (this.nodes.includes(node)) return;
    this.getPoolHandler(node)?.unuse?.();
    node.removeFromParent();
    this.nodes.push(node);
  }

  size(): number {
    return this.nodes.filter((node) => node.isValid).length;
  }

  clear(): void {
    for (const node of this.nodes.splice(0)) node.destroy();
  }

  private getPoolHandler(node: Node): PoolHandler | null {
    return this.handler ? node.getComponent(this.handler) : null;
  }
}
