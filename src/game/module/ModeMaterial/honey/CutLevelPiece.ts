import { Component, component } from '#engine';
import { PhysicsPolygonCollider } from '#physics';
import { PhysicsPolygonMask } from '../common/drawGame/PhysicsPolygonMask';
import { getMassCenter2 } from './polygons';

/** On what a cut has left of the pattern. */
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
