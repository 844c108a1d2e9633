import { instantiate, log, type Node, type Prefab } from '#engine';

export type FirstLoad = (node: Node, index: number, slot: number) => void;

/** A fixed number of cell nodes: index i always uses slot i modulo their count. */
export class PoolArray {
  max_count = 0;
  template!: Prefab;
  parent!: Node;
  readonly firstLoad: FirstLoad[] = [];
  private readonly m_item_list: Node[] = [];

  getObj(index: number, activate = true): Node | undefined {
    if (this.max_count === 0) {
      log.info('最大容量必须大于0');
      return undefined;
    }
    const slot = index % this.max_count;
    const node = this.m_item_list[slot] ?? this.makeObj(index, slot);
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

  private makeObj(index: number, slot: number): Node {
    const node = instantiate(this.template);
    this.m_item_list[slot] = node;
    node.parent = this.parent;
    for (const loaded of this.firstLoad) loaded(node, index, slot);
    return node;
  }
}
