import { component, log, type Point, Vec2 } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import type { Property } from '#game/module/fight/util/Property';
import { Smoother } from '#game/module/fight/util/Smoother';
import { GameUtil } from '#game/util/GameUtil';
import { BaseEntity } from './BaseEntity';

/** Pickup range of entities without attributes. */
const DEFAULT_PICKUP_RANGE = 200;
/** Minimum squared length of a heading. Shorter vectors are rejected, because they have no reliable direction. */
const MIN_DIRECTION_LENGTH_SQUARED = 1e-5;
const UP = new Vec2(0, 1);

/** An entity with a velocity and a heading, which faces left or right. */
@component('MoveEntity')
export class MoveEntity extends BaseEntity {
  property: Property.Vo | null = null;
  /** Maximum force that steering can apply. */
  maxForce = 400;
  /** Whether the node keeps its angle when the heading changes. Otherwise, it rotates with the heading. */
  isSmoother = true;

  protected _maxSpeed = 250;
  protected _timeElapsed = 0;
  private readonly _velocity = new Vec2();
  private readonly _heading = UP.clone();
  private readonly _side = new Vec2();
  private readonly _headingSmoother = new Smoother(10);

  get Picking(): number {
    return this.property?.cut.Picking || DEFAULT_PICKUP_RANGE;
  }

  get maxSpeed(): number {
    return this._maxSpeed;
  }

  set maxSpeed(speed: number) {
    this._maxSpeed = speed;
  }

  get maxAllHp(): number {
    return this.property?.cut.hp ?? 0;
  }

  /** Velocity in world units per second. The setter copies the given vector. */
  get velocity(): Vec2 {
    return this._velocity;
  }

  set velocity(velocity: Point) {
    this._velocity.set(velocity);
  }

  /** The heading, rotated counter-clockwise by 90°. */
  get side(): Vec2 {
    return this._side;
  }

  set side(side: Point) {
    this._side.set(side);
  }

  get heading(): Vec2 {
    return this._heading;
  }

  set heading({ x, y }: Point) {
    if (x * x + y * y < MIN_DIRECTION_LENGTH_SQUARED) {
      log.error('new heading is zero', this.ID);
      return;
    }
    GameUtil.Vec2Perp(this._side, this._heading.setVal(x, y));
    if (!this.isSmoother) this.node.angle = -GameUtil.RadinasToAngle(this._heading.getSignedAngleTo(UP));
  }

  /** The duration of the last update in seconds. */
  timeElapse(): number {
    return this._timeElapsed;
  }

  override onEnable(): void {
    this.changeListener(true);
  }

  override onDisable(): void {
    this.changeListener(false);
  }

  /** Adds the event listeners if `on` is true. Otherwise, removes them. */
  changeListener(_on: boolean): void {}

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    this._timeElapsed = dt;
  }

  /**
   * Mirrors the art so that it faces the direction in which the entity has recently moved. Art is drawn facing left.
   */
  updateDir(_dt?: number): void {
    this.horDir = this._headingSmoother.onUpdate(this._heading).x > 0 ? -1 : 1;
  }

  tagVehiclesWithinViewRange(_vehicle: MoveEntity, _range: number): void {}

  addBuff(_id: number, _stacks = 1): BuffItem | undefined {
    return undefined;
  }

  addBuffByData(_row: BuffRow, _stacks = 1): BuffItem | undefined {
    return undefined;
  }
}
