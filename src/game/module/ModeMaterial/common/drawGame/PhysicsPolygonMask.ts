import { Component, component, field, Mask } from '#engine';
import { PhysicsPolygonCollider } from '#physics';

/** Shows of the node's children what lies on its collider. */
@component('PhysicsPolygonMask', { requires: [PhysicsPolygonCollider, Mask] })
export class PhysicsPolygonMask extends Component {
  /** For colliders that change while they are seen. */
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
