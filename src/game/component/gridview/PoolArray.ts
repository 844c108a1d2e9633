import { instantiate, log, type Node, type Prefab } from '#engine';

export type NodeCreatedCallback = (node: Node, index: number, slot: number) => void;

/**
 * A fixed number of nodes that the cells share. The cell with index i uses the node with index i modulo `max_count`.
 */
export class PoolArray {
  max_count = 0;
  template!: Prefab;
  parent!: Node;
  readonly firstLoad: NodeCreatedCallback[] = [];
  private readonly m_item_list: Node[] = [];

  getObj(index: number, activate = true): Node | undefined {
    if (this.max_count === 0) {
      log.info('最大容量必须大于0');
      return undefined;
    }
    const slot = index % this.max_count;
    const node = this.m_item_list[slot] ?? this.createNode(index, slot);
    return activate ? node.setActive(true) : node;
  }

  hasLoadObj(index: number): Node | undefined {
    return this.m_item_list[index % this.max_count];
  }

  hideOther(from: number): void {
    for (const node of this.m_item_list.slice(Math.max(from, 0))) node?.setActive(false);
  }

  clear(): void {
    this.m_item_list.length = 0;
  }

  private createNode(index: number, slot: number): Node {
    const node = instantiate(this.template);
    this.m_item_list[slot] = node;
    node.parent = this.parent;
    for (const callback of this.firstLoad) callback(node, index, slot);
    return node;
  }
}
