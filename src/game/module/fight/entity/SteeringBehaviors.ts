import { type Point, Vec2 } from '#engine';
import type { MoveEntity } from './MoveEntity';
import { BehaviorType, Deceleration, SummingMethod } from './steering/BehaviorType';

export { BehaviorType, Deceleration, SummingMethod };

/** Turns targets and switches into one force, by which a vehicle's states move it. */
export class SteeringBehaviors {
  offset = new Vec2();
  private _flags = 0;
  private readonly _steeringForce = new Vec2();
  private readonly _curTarget = new Vec2();
  private _targetAgent1: MoveEntity | null = null;
  private _targetAgent2: MoveEntity | null = null;

  constructor(readonly _vehicle: MoveEntity) {}

  get force(): Vec2 {
    return this._steeringForce;
  }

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

  /** The point that arrive heads for. */
  get curTarget(): Vec2 {
    return this._curTarget;
  }

  set curTarget(point: Point) {
    this._curTarget.set(point);
  }

  /** The force of everything that is switched on. */
  calculate(): Vec2 {
    return this._steeringForce;
  }

  /** Whether all these are switched on. */
  on(flags: number): boolean {
    return (this._flags & flags) === flags;
  }

  resetFlag(): void {
    this._flags = 0;
  }

  seekOn(): void {}
  seekOff(): void {}
  isSeekOn(): boolean {
    return this.on(BehaviorType.seek);
  }

  fleeOn(): void {}
  fleeOff(): void {}
  isFleeOn(): boolean {
    return this.on(BehaviorType.flee);
  }

  arriveOn(_point?: Point): void {}
  arriveOff(): void {}
  isArriveOn(): boolean {
    return this.on(BehaviorType.arrive);
  }

  seek(_point: Point): Vec2 {
    return new Vec2();
  }

  flee(_point: Point): Vec2 {
    return new Vec2();
  }

  arrive(_point: Point, _deceleration: Deceleration): Vec2 {
    return new Vec2();
  }
}
