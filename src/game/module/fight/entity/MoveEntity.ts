import { component, log, type Point, Vec2 } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import type { Property } from '#game/module/fight/util/Property';
import { Smoother } from '#game/module/fight/util/Smoother';
import { GameUtil } from '#game/util/GameUtil';
import { BaseEntity } from './BaseEntity';

/** Whoever has no figure of its own picks up from here. */
const PICKING = 200;
/** A shorter heading has no direction. */
const NO_HEADING = 1e-5;
const UP = new Vec2(0, 1);

/** An entity with a velocity, a heading and a side that it looks to. */
@component('MoveEntity')
export class MoveEntity extends BaseEntity {
  property: Property.Vo | null = null;
  /** Most that steering may push. */
  maxForce = 400;
  /** False: the node turns with the heading. */
  isSmoother = true;

  protected _maxSpeed = 250;
  protected _timeElapsed = 0;
  private readonly _velocity = new Vec2();
  private readonly _heading = UP.clone();
  private readonly _side = new Vec2();
  private readonly _headingSmoother = new Smoother(10);

  get Picking(): number {
    return this.property?.cut.Picking || PICKING;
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

  /** Units a second. Like heading and side it copies what it is given. */
  get velocity(): Vec2 {
    return this._velocity;
  }

  set velocity(velocity: Point) {
    this._velocity.set(velocity);
  }

  /** The heading, turned a quarter counter-clockwise. */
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
    if (x * x + y * y < NO_HEADING) {
      log.error('new heading is zero', this.ID);
      return;
    }
    GameUtil.Vec2Perp(this._side, this._heading.setVal(x, y));
    if (!this.isSmoother) this.node.angle = -GameUtil.RadinasToAngle(this._heading.signAngle(UP));
  }

  /** Seconds of the latest update. */
  timeElapse(): number {
    return this._timeElapsed;
  }

  override onEnable(): void {
    this.changeListener(true);
  }

  override onDisable(): void {
    this.changeListener(false);
  }

  /** Registers for events, and takes it back. */
  changeListener(_on: boolean): void {}

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    this._timeElapsed = dt;
  }

  /** Looks where it has been going lately: art faces left. */
  updateDir(_dt?: number): void {
    this.horDir = this._headingSmoother.onUpdate(this._heading).x > 0 ? -1 : 1;
  }

  tagVehiclesWithinViewRange(_vehicle: MoveEntity, _range: number): void {}

  addBuff(_id: number, _layers = 1): BuffItem | undefined {
    return undefined;
  }

  addBuffByData(_row: BuffRow, _layers = 1): BuffItem | undefined {
    return undefined;
  }
}
