import { Component, component, type Node, Vec2 } from '#engine';

const tempPoint = new Vec2();

/** Base class for the rows of a panel in which parameters are edited. No prefab uses these rows. */
@component('BaseParamType')
export class BaseParamType extends Component {
  /** Id of the parameter. The game doesn't use it. */
  propertyId = -1;
  paramType = -1;

  /** Hides the contents of the row if it has scrolled out of the panel. The row still takes up space in the list. */
  checkVisible(view: Node): void {
    const { node } = this;
    const { y } = view.worldToLocal(node.parent!.localToWorld(node.position, tempPoint), tempPoint);
    const half = view.height / 2;
    const bottom = y - node.anchorY * node.height;
    this.notifyVisible(bottom <= half && bottom + node.height >= -half);
  }

  notifyVisible(_visible: boolean): void {}
}
