/*
 * Gives a rigid body a rectangle that is scaled with its node.
 */
import { BoxShape, type Shape } from 'planck';
import { component, field } from '../core/registry';
import { Size } from '../core/size';
import { PhysicsCollider } from './PhysicsCollider';
import { PIXELS_PER_PHYSICS_UNIT } from './pixelsPerPhysicsUnit';

@component('PhysicsBoxCollider')
export class PhysicsBoxCollider extends PhysicsCollider {
  @field(Size) size = new Size(100, 100);

  protected override createShapes(scaleX: number, scaleY: number): Shape[] {
    const { size } = this;
    // A mirrored node has a negative scale, but a width can't be negative: 100 at scale -2 counts
    // as 200 pixels.
    const width = Math.abs(size.width * scaleX) / PIXELS_PER_PHYSICS_UNIT;
    const height = Math.abs(size.height * scaleY) / PIXELS_PER_PHYSICS_UNIT;
    const center = this.getShapeCenter(scaleX, scaleY);
    // Planck takes half the width and height, measured from the center.
    return width > 0 && height > 0 ? [new BoxShape(width / 2, height / 2, center)] : [];
  }
}
