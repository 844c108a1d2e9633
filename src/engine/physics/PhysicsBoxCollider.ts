import { BoxShape, type Shape } from 'planck';
import { component, field } from '../core/registry';
import { Size } from '../core/size';
import { PhysicsCollider } from './PhysicsCollider';
import { UNIT } from './unit';

@component('PhysicsBoxCollider')
export class PhysicsBoxCollider extends PhysicsCollider {
  @field(Size) size = new Size(100, 100);

  protected override shapes(scaleX: number, scaleY: number): Shape[] {
    const { size, offset } = this;
    const width = Math.abs(size.width * scaleX) / UNIT;
    const height = Math.abs(size.height * scaleY) / UNIT;
    const center = { x: (offset.x * scaleX) / UNIT, y: (offset.y * scaleY) / UNIT };
    return width > 0 && height > 0 ? [new BoxShape(width / 2, height / 2, center)] : [];
  }
}
