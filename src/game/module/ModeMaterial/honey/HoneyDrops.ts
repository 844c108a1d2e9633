import { host, type Node, type Point } from '#engine';
import { RigidBody } from '#physics';

/** Drops lie beside one another in a spiral: so wide, and so many radians apart. */
const ROOM = 18;
const TURN = 2.4;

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

  /** Throws so many drops from around one place. More than were made ahead are made now. */
  pour({ x, y }: Point, count: number): void {
    for (let i = 0; i < count; i++) {
      const drop = this.pool.pop() ?? this.template.copy();
      const away = ROOM * Math.sqrt(i);
      drop.setPosition(x + away * Math.cos(i * TURN), y + away * Math.sin(i * TURN));
      drop.setAttribute({ parent: this.layer, active: true });
      const velocity = { x: 700 * host.random() - 300, y: -500 * host.random() };
      drop.getComponent(RigidBody)!.linearVelocity.set(velocity);
    }
  }
}
