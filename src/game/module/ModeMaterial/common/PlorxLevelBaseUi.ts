import { Button, Component, component, director, log, type Node } from '#engine';

/** Base of a puzzle level's own component: as large as the window, and it knows its nodes by their names. */
@component('plorx_level_baseui')
export class PlorxLevelBaseUi extends Component {
  /** The first node of each name. */
  readonly dict = new Map<string, Node>();
  childNum = 0;

  override onLoad(): void {
    this.node.setContentSize(director.windowSize);
    this.loadAllObj(this.node);
  }

  /** Leaves out what only decorates or is copied: names that begin with "_" or contain "copy", and all below them. */
  loadAllObj(node: Node): void {
    const { name } = node;
    if (name.startsWith('_') || name.includes('copy')) return;
    if (node !== this.node && !this.dict.has(name)) this.dict.set(name, node);
    for (const child of node.children) {
      this.childNum++;
      this.loadAllObj(child);
    }
  }

  /** The node that the level can't do without. */
  protected part(name: string): Node {
    const node = this.dict.get(name);
    if (!node) throw new Error(`${this.node} has no "${name}"`);
    return node;
  }

  addButtonListen(name: string, handler: () => void, target: object): void {
    const node = this.dict.get(name);
    if (!node) {
      log.warn(`${this.node} has no button "${name}"`);
      return;
    }
    node.getORaddComponent(Button);
    node.on('click', handler, target);
  }
}
