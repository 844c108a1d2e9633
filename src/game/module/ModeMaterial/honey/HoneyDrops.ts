import { type Node, type Point, platform } from '#engine';
import { RigidBody } from '#physics';

const HONEY_DROP_WIDTH = 18;
/** Poured drops form a spiral. This is the angle between two successive drops in radians. */
const RADIANS_BETWEEN_HONEY_DROPS = 2.4;

/** Holds the honey drops that haven't been poured yet, and pours them. */
export class HoneyDrops {
  /** Inactive copies of the template that can be poured. */
  private readonly pool: Node[] = [];

  constructor(
    private readonly template: Node,
    private readonly layer: Node,
    count: number,
  ) {
    template.active = false;
    for (let i = 0; i < count; i++) this.pool.push(template.copy());
  }

  /** Pours `count` drops around a position. Creates more drops if the pool is empty. */
  pour({ x, y }: Point, count: number): void {
    for (let i = 0; i < count; i++) {
      const drop = this.pool.pop() ?? this.template.copy();
      const distance = HONEY_DROP_WIDTH * Math.sqrt(i);
      drop.setPosition(
        x + distance * Math.cos(i * RADIANS_BETWEEN_HONEY_DROPS),
        y + distance * Math.sin(i * RADIANS_BETWEEN_HONEY_DROPS),
      );
      drop.setAttribute({ parent: this.layer, active: true });
      const velocity = { x: 700 * platform.random() - 300, y: -500 * platform.random() };
      drop.getComponent(RigidBody)!.linearVelocity.set(velocity);
    }
  }
}
