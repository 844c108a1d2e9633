import { type Point, platform, Vec2 } from '#engine';
import type { MoveEntity } from './MoveEntity';
import { BehaviorType, Deceleration, SummingMethod } from './steering/BehaviorType';
import { alignment, cohesion, separation } from './steering/flock';
import {
  arrive,
  evade,
  findHidingPosition,
  flee,
  hide,
  offsetPursuit,
  pursuit,
  seek,
} from './steering/motions';
import { SteeringSwitches } from './steering/SteeringSwitches';

export { BehaviorType, Deceleration, SummingMethod };

/**
 * Factor for all steering forces. It is so large that the first active behaviour uses up the vehicle's maximum force.
 */
const STEERING_FORCE_MULTIPLIER = 2000;
const NEIGHBOR_RANGE = 50;
const WANDER_CIRCLE_RADIUS = 1.2;
const WANDER_CIRCLE_DISTANCE = 2;
const WANDER_JITTER_PER_SECOND = 80;
const FEELER_ANGLE_RADIANS = Math.PI / 3;

const none = new Vec2();

/**
 * Calculates the force with which the vehicle's states move the vehicle. Only the behaviours seek, arrive and pursuit
 * contribute to it when they are active.
 */
export class SteeringBehaviors extends SteeringSwitches {
  readonly separationWeight = 4 * STEERING_FORCE_MULTIPLIER;
  readonly cohesionWeight = 0.5 * STEERING_FORCE_MULTIPLIER;
  readonly alignmentWeight = STEERING_FORCE_MULTIPLIER;
  readonly boxLength = 40;
  readonly wanderRadius = WANDER_CIRCLE_RADIUS;
  readonly wanderJitter = WANDER_JITTER_PER_SECOND;
  readonly wanderTarget: Vec2;
  feelers: Vec2[] = [];

  private readonly _steeringForce = new Vec2();
  private readonly targetPosition = new Vec2();
  private _curTarget = this.targetPosition;
  private readonly _deceleration = Deceleration.FAST;
  private _cellSpaceOn = false;
  /** The summing method has no effect, because forces are always added by priority. */
  forceSummingMethod = SummingMethod.prioritized;

  constructor(readonly _vehicle: MoveEntity) {
    super();
    this.wanderTarget = new Vec2(WANDER_CIRCLE_RADIUS).rotateSelf(platform.random() * 2 * Math.PI);
  }

  get force(): Vec2 {
    return this._steeringForce;
  }

  /** The target point of the arrive behaviour. The setter copies the given point. */
  get curTarget(): Vec2 {
    return this._curTarget;
  }

  set curTarget(point: Point) {
    this._curTarget = this.targetPosition.set(point);
  }

  get targetPos(): Vec2 {
    return this._curTarget;
  }

  /** Uses the vector itself as the target instead of a copy, so that the target moves when the vector changes. */
  setTarget(point: Vec2): void {
    this._curTarget = point;
  }

  // ── Calculating the steering force

  /** Returns the steering force, which is limited to the vehicle's maximum force. */
  calculate(): Vec2 {
    this._steeringForce.set(Vec2.ZERO);
    const flocks = this.isSeparationOn() || this.isAlignmentOn() || this.isCohesionOn();
    if (!this._cellSpaceOn && flocks) this._vehicle.tagVehiclesWithinViewRange(this._vehicle, NEIGHBOR_RANGE);
    return this.calculatePrioritized();
  }

  /** Adds the forces of seek, arrive and pursuit in this order, until the maximum is reached. */
  calculatePrioritized(): Vec2 {
    const { _vehicle, _targetAgent1, _curTarget, _deceleration } = this;
    if (this.isSeekOn() && _targetAgent1)
      this.accumulateForce(seek(_vehicle, _targetAgent1.position).mulSelf(STEERING_FORCE_MULTIPLIER));
    if (this.isArriveOn())
      this.accumulateForce(arrive(_vehicle, _curTarget, _deceleration).mulSelf(STEERING_FORCE_MULTIPLIER));
    if (this.isPursuitOn())
      this.accumulateForce(pursuit(_vehicle, _targetAgent1).mulSelf(STEERING_FORCE_MULTIPLIER));
    return this._steeringForce;
  }

  /**
   * Adds as much of the force as the vehicle's maximum force allows. Returns false if the maximum has already been
   * reached.
   */
  accumulateForce(force: Vec2): boolean {
    const remainingForce = this._vehicle.maxForce - this._steeringForce.length();
    if (remainingForce <= 0) return false;
    const length = force.length();
    this._steeringForce.addSelf(length < remainingForce ? force : force.mulSelf(remainingForce / length));
    return true;
  }

  calculateWeightedSum(): Vec2 {
    return none.set(Vec2.ZERO);
  }

  calculateDithered(): Vec2 {
    return none.set(Vec2.ZERO);
  }

  toggleSpacePartitioningOnOff(): void {
    this._cellSpaceOn = !this._cellSpaceOn;
  }

  isSpacePartitioningOn(): boolean {
    return this._cellSpaceOn;
  }

  setSummingMethod(method: SummingMethod): void {
    this.forceSummingMethod = method;
  }

  debugRender(): void {}

  // ── Steering behaviours
  // They all return the same vector, so use the result before the next call.

  seek(point: Point): Vec2 {
    return seek(this._vehicle, point);
  }

  /** Steers away from the point, regardless of the distance. */
  flee(point: Point): Vec2 {
    return flee(this._vehicle, point);
  }

  arrive(point: Point, deceleration: Deceleration): Vec2 {
    return arrive(this._vehicle, point, deceleration);
  }

  pursuit(prey: MoveEntity | null): Vec2 {
    return pursuit(this._vehicle, prey);
  }

  offsetPursuit(leader: MoveEntity | null, offset: Vec2): Vec2 {
    return offsetPursuit(this._vehicle, leader, offset, this._deceleration);
  }

  evade(hunter: MoveEntity): Vec2 {
    return evade(this._vehicle, hunter);
  }

  hide(hunter: MoveEntity, obstacles: readonly MoveEntity[]): Vec2 {
    return hide(this._vehicle, hunter, obstacles);
  }

  // The following behaviours aren't implemented and return a zero force.

  interpose(): Vec2 {
    return none.set(Vec2.ZERO);
  }

  wallAvoidance(): Vec2 {
    return none.set(Vec2.ZERO);
  }

  followPath(): Vec2 {
    return none.set(Vec2.ZERO);
  }

  cohesionPlus(): Vec2 {
    return none.set(Vec2.ZERO);
  }

  separationPlus(): Vec2 {
    return none.set(Vec2.ZERO);
  }

  alignmentPlus(): Vec2 {
    return none.set(Vec2.ZERO);
  }

  getHidingPosition(): Vec2 {
    return none.set(Vec2.ZERO);
  }

  /** Steers towards a target that moves randomly along a circle in front of the vehicle. */
  wander(): Vec2 {
    const { _vehicle, wanderTarget } = this;
    const jitter = WANDER_JITTER_PER_SECOND * _vehicle.timeElapse();
    wanderTarget.setVal(
      wanderTarget.x + this.randomClamped() * jitter,
      wanderTarget.y + this.randomClamped() * jitter,
    );
    wanderTarget.normalizeSelf().mulSelf(WANDER_CIRCLE_RADIUS);
    const { node } = _vehicle;
    none.setVal(wanderTarget.x, wanderTarget.y + WANDER_CIRCLE_DISTANCE);
    node.localToWorld(none, none);
    return (node.parent?.worldToLocal(none, none) ?? none).subSelf(_vehicle.position);
  }

  cohesion(others: readonly MoveEntity[]): Vec2 {
    return cohesion(this._vehicle, this._targetAgent1, others);
  }

  separation(others: readonly MoveEntity[]): Vec2 {
    return separation(this._vehicle, this._targetAgent1, others);
  }

  alignment(others: readonly MoveEntity[]): Vec2 {
    return alignment(this._vehicle, this._targetAgent1, others);
  }

  randomClamped(): number {
    return platform.random() - platform.random();
  }

  _getHidingPosition(obstacle: Point, radius: number, hunter: Point): Vec2 {
    return findHidingPosition(obstacle, radius, hunter);
  }

  /** Creates three points around the front of the vehicle, which touch a wall before the vehicle does. */
  _createFeelers(): void {
    const { position, heading, radius } = this._vehicle;
    const feeler = (turn: number, length: number) => heading.rotate(turn).mulSelf(length).addSelf(position);
    this.feelers = [
      feeler(0, 1.2 * radius),
      feeler(FEELER_ANGLE_RADIANS, radius),
      feeler(-FEELER_ANGLE_RADIANS, radius),
    ];
  }
  /**
   * Returns whether the lines from `a` to `b` and from `c` to `d` intersect, and the distance from `a` to the
   * intersection. Lines that only touch at an end don't count. The intersection is written to `out`.
   */
  _lineIntersection2D(a: Vec2, b: Vec2, c: Vec2, d: Vec2, out: Vec2): [hit: boolean, distance: number] {
    const ab = b.sub(a);
    const cd = d.sub(c);
    const ac = c.sub(a);
    const area = ab.cross(cd);
    const along = ac.cross(cd) / area;
    const across = ac.cross(ab) / area;
    if (area === 0 || along <= 0 || along >= 1 || across <= 0 || across >= 1) return [false, 0];
    out.set(a.lerp(b, along));
    return [true, along * ab.length()];
  }
}
