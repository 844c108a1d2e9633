import { Component, component } from '#engine';
import { PhysicsPolygonCollider } from '#physics';
import { PhysicsPolygonMask } from '../common/drawGame/PhysicsPolygonMask';
import { getMassCenter2 } from './polygons';

/** Component of the honeycomb that remains after a cut. */
@component('CutLevelPiece')
export class CutLevelPiece extends Component {
  massCenter = { x: 0, y: 0 };

  draw(): void {
    this.getComponent(PhysicsPolygonMask)?.draw();
  }

  initMassCenter(): void {
    this.massCenter = getMassCenter2(this.getComponent(PhysicsPolygonCollider)!.points);
  }
}
