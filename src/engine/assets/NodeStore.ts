import type { Component } from '../core/component';
import type { Node } from '../core/node';

/** What a pool tells the handler component of its nodes. */
interface PoolHandler extends Component {
  reuse?(...args: unknown[]): void;
  unuse?(): void;
}

/** Nodes that are out of use, kept for the next time. */
export class NodeStore {
  private readonly nodes: Node[] = [];

  constructor(private readonly handler?: new () => Component) {}

  /** The node that came last; null when none is left. */
  get(...args: unknown[]): Node | null {
    let node = this.nodes.pop();
    while (node && !node.isValid) node = this.nodes.pop();
    if (!node) return null;
    this.handlerOf(node)?.reuse?.(...args);
    return node;
  }

  put(node: Node): void {
    if (this.nodes.includes(node)) return;
    this.handlerOf(node)?.unuse?.();
    node.removeFromParent();
    this.nodes.push(node);
  }

  size(): number {
    return this.nodes.filter((node) => node.isValid).length;
  }

  clear(): void {
    for (const node of this.nodes.splice(0)) node.destroy();
  }

  private handlerOf(node: Node): PoolHandler | null {
    return this.handler ? node.getComponent(this.handler) : null;
  }
}
