import { Button, Component, component, director, log, type Node } from '#engine';

/** Base of a puzzle level's own component. It fills the window and finds its nodes by their names. */
@component('plorx_level_baseui')
export class PlorxLevelBaseUi extends Component {
  /** The first node with each name. */
  readonly dict = new Map<string, Node>();
  childNum = 0;

  override onLoad(): void {
    this.node.setContentSize(director.windowSize);
    this.loadAllObj(this.node);
  }

  /** Skips decorations and templates with everything below them: nodes whose names begin with "_" or contain "copy". */
  loadAllObj(node: Node): void {
    const { name } = node;
    if (name.startsWith('_') || name.includes('copy')) return;
    if (node !== this.node && !this.dict.has(name)) this.dict.set(name, node);
    for (const child of node.children) {
      this.childNum++;
      this.loadAllObj(child);
    }
  }

  /** Returns a node that the level can't do without. Throws if it is missing. */
  protected requireNode(name: string): Node {
    const node = this.dict.get(name);
    if (!node) throw new Error(`${this.node} has no node "${name}"`);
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
