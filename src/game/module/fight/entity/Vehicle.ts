import { component, Vec2 } from '#engine';
import { OrganismBase } from './OrganismBase';
import { SteeringBehaviors } from './SteeringBehaviors';

/** A living thing that steers itself. */
@component('Vehicle')
export class Vehicle extends OrganismBase {
  protected _steering: SteeringBehaviors | null = null;

  /** From the first `init` on; it stays with its flags and targets. */
  get steering(): SteeringBehaviors {
    return this._steering!;
  }

  static Vec2Truncate(v: Vec2, max: number): Vec2 {
    if (max <= 0) return new Vec2();
    const length = v.length();
    return length > max ? v.mulSelf(max / length) : v;
  }

  override init(): void {
    super.init();
    this._steering ??= new SteeringBehaviors(this);
  }

  /** -1 too far from its target or without one, 0 in reach, 1 too close. */
  isInAttackRange(): -1 | 0 | 1 {
    return -1;
  }
}
