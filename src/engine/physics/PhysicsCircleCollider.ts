/*
 * Gives a rigid body a circle that is scaled with its node.
 */
import { CircleShape, type Shape } from 'planck';
import { component, field } from '../core/registry';
import { PhysicsCollider } from './PhysicsCollider';
import { PIXELS_PER_PHYSICS_UNIT } from './pixelsPerPhysicsUnit';

@component('PhysicsCircleCollider')
export class PhysicsCircleCollider extends PhysicsCollider {
  @field(Number) radius = 50;

  protected override createShapes(scaleX: number, scaleY: number): Shape[] {
    // A circle can't become an ellipse, so `scaleY` only moves its center: radius 50 at scales 2
    // and 3 gives 100 pixels.
    const radius = (this.radius * scaleX) / PIXELS_PER_PHYSICS_UNIT;
    return radius > 0 ? [new CircleShape(this.getShapeCenter(scaleX, scaleY), radius)] : [];
  }
}
