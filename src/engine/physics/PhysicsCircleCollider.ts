import { CircleShape, type Shape } from 'planck';
import { component, field } from '../core/registry';
import { PhysicsCollider } from './PhysicsCollider';
import { UNIT } from './unit';

@component('PhysicsCircleCollider')
export class PhysicsCircleCollider extends PhysicsCollider {
  @field(Number) radius = 50;

  protected override shapes(scaleX: number, scaleY: number): Shape[] {
    const radius = (this.radius * scaleX) / UNIT;
    const center = { x: (this.offset.x * scaleX) / UNIT, y: (this.offset.y * scaleY) / UNIT };
    return radius > 0 ? [new CircleShape(center, radius)] : [];
  }
}
