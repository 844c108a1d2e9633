import { Component, component, type Node, Vec2 } from '#engine';

const sharedPoint = new Vec2();

/** Base class of the rows in a panel for editing parameters. */
@component('BaseParamType')
export class BaseParamType extends Component {
  /** Set by the panel to identify the parameter. */
  propertyId = -1;
  paramType = -1;

  /** Hides the row if it has scrolled out of the panel's view. It still takes up its space in the list. */
  checkVisible(view: Node): void {
    const { node } = this;
    const { y } = view.worldToLocal(node.parent!.localToWorld(node.position, sharedPoint), sharedPoint);
    const half = view.height / 2;
    const bottom = y - node.anchorY * node.height;
    this.notifyVisible(bottom <= half && bottom + node.height >= -half);
  }

  notifyVisible(_visible: boolean): void {}
}
