import { component, Vec2 } from '#engine';
import { GameUtil } from '#game/util/GameUtil';
import { OrganismBase } from './OrganismBase';
import { SteeringBehaviors } from './SteeringBehaviors';

/** Nearer than this share of its reach is too near. */
const TOO_CLOSE = 0.4;
const UP = new Vec2(0, 1);

/** A living thing that steers itself. */
@component('Vehicle')
export class Vehicle extends OrganismBase {
  static readonly Vec2Truncate = GameUtil.Vec2Truncate;

  protected _steering: SteeringBehaviors | null = null;

  /** From the first `init` on; it stays with its flags and targets. */
  get steering(): SteeringBehaviors {
    return this._steering!;
  }

  override init(): void {
    super.init();
    this._steering ??= new SteeringBehaviors(this);
    // Its last life may have ended on the run.
    this.velocity = Vec2.ZERO;
    this.heading = UP;
  }

  /** -1 too far from its target or without one, 0 in reach, 1 too close. */
  isInAttackRange(): -1 | 0 | 1 {
    const target = this.steering.targetAgent1;
    if (!target) return -1;
    const reach = this.property!.cut.atkArea + this.radius + target.radius;
    const gap = this.position.distanceSqr(target.position);
    if (gap > reach * reach) return -1;
    return gap < (TOO_CLOSE * reach) ** 2 ? 1 : 0;
  }
}
