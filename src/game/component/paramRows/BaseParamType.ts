import { Component, component, type Node, Vec2 } from '#engine';

const place = new Vec2();

/** A row of a panel that edits parameters. */
@component('BaseParamType')
export class BaseParamType extends Component {
  /** What it edits; the panel sets both. */
  propertyId = -1;
  paramType = -1;

  /** Hides what has scrolled out of the panel's view; the list keeps its length. */
  checkVisible(view: Node): void {
    const { node } = this;
    const { y } = view.toLocal(node.parent!.toWorld(node.position, place), place);
    const half = view.height / 2;
    const bottom = y - node.anchorY * node.height;
    this.notifyVisible(bottom <= half && bottom + node.height >= -half);
  }

  notifyVisible(_visible: boolean): void {}
}
