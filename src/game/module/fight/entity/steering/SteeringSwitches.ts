import { type Point, Vec2 } from '#engine';
import type { MoveEntity } from '../MoveEntity';
import { BehaviorType } from './BehaviorType';

const FLOCKING_BEHAVIORS = BehaviorType.cohesion | BehaviorType.separation | BehaviorType.allignment;

/** Stores which steering behaviours are active, and their targets. */
export abstract class SteeringSwitches {
  offset = new Vec2();
  protected _targetAgent1: MoveEntity | null = null;
  protected _targetAgent2: MoveEntity | null = null;
  private _flags = 0;

  abstract curTarget: Point;

  get targetAgent1(): MoveEntity | null {
    return this._targetAgent1;
  }

  get targetAgent2(): MoveEntity | null {
    return this._targetAgent2;
  }

  setTargetAgent1(agent: MoveEntity | null): void {
    this._targetAgent1 = agent;
  }

  setTargetAgent2(agent: MoveEntity | null): void {
    this._targetAgent2 = agent;
  }

  /** Whether all behaviours in `flags` are active. */
  on(flags: number): boolean {
    return (this._flags & flags) === flags;
  }

  resetFlag(): void {
    this._flags = 0;
  }

  private add(flags: number): void {
    this._flags |= flags;
  }

  private clearFlags(flags: number): void {
    this._flags &= ~flags;
  }

  seekOn(): void {
    this.add(BehaviorType.seek);
  }

  seekOff(): void {
    this.clearFlags(BehaviorType.seek);
  }

  isSeekOn(): boolean {
    return this.on(BehaviorType.seek);
  }

  fleeOn(): void {
    this.add(BehaviorType.flee);
  }

  fleeOff(): void {
    this.clearFlags(BehaviorType.flee);
  }

  isFleeOn(): boolean {
    return this.on(BehaviorType.flee);
  }

  wanderOn(): void {
    this.add(BehaviorType.wander);
  }

  wanderOff(): void {
    this.clearFlags(BehaviorType.wander);
  }

  isWanderOn(): boolean {
    return this.on(BehaviorType.wander);
  }

  cohesionOn(): void {
    this.add(BehaviorType.cohesion);
  }

  cohesionOff(): void {
    this.clearFlags(BehaviorType.cohesion);
  }

  isCohesionOn(): boolean {
    return this.on(BehaviorType.cohesion);
  }

  separationOn(): void {
    this.add(BehaviorType.separation);
  }

  separationOff(): void {
    this.clearFlags(BehaviorType.separation);
  }

  isSeparationOn(): boolean {
    return this.on(BehaviorType.separation);
  }

  alignmentOn(): void {
    this.add(BehaviorType.allignment);
  }

  alignmentOff(): void {
    this.clearFlags(BehaviorType.allignment);
  }

  isAlignmentOn(): boolean {
    return this.on(BehaviorType.allignment);
  }

  obstacleAvoidanceOn(): void {
    this.add(BehaviorType.obstacleAvoidance);
  }

  obstacleAvoidanceOff(): void {
    this.clearFlags(BehaviorType.obstacleAvoidance);
  }

  isObstacleAvoidanceOn(): boolean {
    return this.on(BehaviorType.obstacleAvoidance);
  }

  wallAvoidanceOn(): void {
    this.add(BehaviorType.wallAvoidance);
  }

  wallAvoidanceOff(): void {
    this.clearFlags(BehaviorType.wallAvoidance);
  }

  isWallAvoidanceOn(): boolean {
    return this.on(BehaviorType.wallAvoidance);
  }

  followPathOn(): void {
    this.add(BehaviorType.followPath);
  }

  followPathOff(): void {
    this.clearFlags(BehaviorType.followPath);
  }

  isFollowPathOn(): boolean {
    return this.on(BehaviorType.followPath);
  }

  flowOn(): void {
    this.add(BehaviorType.flow);
  }

  flowOff(): void {
    this.clearFlags(BehaviorType.flow);
  }

  isFlowOn(): boolean {
    return this.on(BehaviorType.flow);
  }

  arriveOn(point?: Point): void {
    if (point) this.curTarget = point;
    this.add(BehaviorType.arrive);
  }

  arriveOff(): void {
    this.clearFlags(BehaviorType.arrive);
  }

  isArriveOn(): boolean {
    return this.on(BehaviorType.arrive);
  }

  pursuitOn(agent: MoveEntity): void {
    this._targetAgent1 = agent;
    this.add(BehaviorType.pursuit);
  }

  pursuitOff(): void {
    this.clearFlags(BehaviorType.pursuit);
  }

  isPursuitOn(): boolean {
    return this.on(BehaviorType.pursuit);
  }

  evadeOn(agent: MoveEntity): void {
    this._targetAgent1 = agent;
    this.add(BehaviorType.evade);
  }

  evadeOff(): void {
    this.clearFlags(BehaviorType.evade);
  }

  isEvadeOn(): boolean {
    return this.on(BehaviorType.evade);
  }

  hideOn(agent: MoveEntity): void {
    this._targetAgent1 = agent;
    this.add(BehaviorType.hide);
  }

  hideOff(): void {
    this.clearFlags(BehaviorType.hide);
  }

  isHideOn(): boolean {
    return this.on(BehaviorType.hide);
  }

  interposeOn(a: MoveEntity, b: MoveEntity): void {
    this._targetAgent1 = a;
    this._targetAgent2 = b;
    this.add(BehaviorType.interpose);
  }

  interposeOff(): void {
    this.clearFlags(BehaviorType.interpose);
  }

  isInterposeOn(): boolean {
    return this.on(BehaviorType.interpose);
  }

  offsetPursuitOn(leader: MoveEntity, offset: Vec2): void {
    this._targetAgent1 = leader;
    this.offset = offset;
    this.add(BehaviorType.offsetPursuit);
  }

  offsetPursuitOff(): void {
    this.clearFlags(BehaviorType.offsetPursuit);
  }

  isOffsetPursuitOn(): boolean {
    return this.on(BehaviorType.offsetPursuit);
  }

  flockingOn(): void {
    this.add(FLOCKING_BEHAVIORS);
  }

  flockingOff(): void {
    this.clearFlags(FLOCKING_BEHAVIORS);
  }
}
