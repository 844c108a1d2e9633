import { host, type Node, type Point } from '#engine';
import { RigidBody } from '#physics';

/** The honey that hasn't been poured yet, and what pours it. */
export class HoneyDrops {
  /** Inactive copies of the template. */
  private readonly pool: Node[] = [];

  constructor(
    private readonly template: Node,
    private readonly layer: Node,
    count: number,
  ) {
    template.active = false;
    for (let i = 0; i < count; i++) this.pool.push(template.copy());
  }

  /** Throws so many drops from one place. More than were made ahead are made now. */
  pour(from: Point, count: number): void {
    for (let i = 0; i < count; i++) {
      const drop = this.pool.pop() ?? this.template.copy();
      drop.setAttribute({ parent: this.layer, position: from, active: true });
      const velocity = { x: 700 * host.random() - 300, y: -500 * host.random() };
      drop.getComponent(RigidBody)!.linearVelocity.set(velocity);
    }
  }
}
