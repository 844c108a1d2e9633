import { Component, component, field, Mask } from '#engine';
import { PhysicsPolygonCollider } from '#physics';

/** Masks the children of its node with the shape of its polygon collider. */
@component('PhysicsPolygonMask', { requiredComponents: [PhysicsPolygonCollider, Mask] })
export class PhysicsPolygonMask extends Component {
  /** Whether to redraw the mask in each frame. Needed for colliders that change while they are visible. */
  @field(Boolean) refleshEveryFrame = false;

  override start(): void {
    this.init();
  }

  init(): void {
    this.draw();
  }

  draw(): void {
    const { points, offset } = this.getComponent(PhysicsPolygonCollider)!;
    const { graphics } = this.getComponent(Mask)!;
    graphics.clear();
    for (const { x, y } of points) graphics.lineTo(x + offset.x, y + offset.y);
    graphics.close();
    graphics.fill();
  }

  override lateUpdate(): void {
    if (this.refleshEveryFrame) this.draw();
  }
}
