import { Button, Component, component, director, log, type Node } from '#engine';

/**
 * Base class of a puzzle level's own component. It resizes the level to the window and finds the level's nodes by name.
 */
@component('plorx_level_baseui')
export class PuzzleLevelBase extends Component {
  /** The nodes of the level, keyed by name. If several nodes have the same name, only the first is listed. */
  readonly dict = new Map<string, Node>();
  childNum = 0;

  override onLoad(): void {
    this.node.setContentSize(director.windowSize);
    this.loadAllObj(this.node);
  }

  /**
   * Adds a node and its descendants to `dict`. Skips decorations (names that begin with "_") and templates (names that
   * contain "copy"), including everything below them.
   */
  loadAllObj(node: Node): void {
    const { name } = node;
    if (name.startsWith('_') || name.includes('copy')) return;
    if (node !== this.node && !this.dict.has(name)) this.dict.set(name, node);
    for (const child of node.children) {
      this.childNum++;
      this.loadAllObj(child);
    }
  }

  /** Returns the node with this name. Throws if the node is missing, because the level can't work without it. */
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
