import { component, type Point, Vec2 } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import type { Property } from '#game/module/fight/util/Property';
import { BaseEntity } from './BaseEntity';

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
  private readonly _heading = new Vec2(0, 1);
  private readonly _side = new Vec2();

  get Picking(): number {
    return this.property?.cut.Picking || 200;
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

  get velocity(): Vec2 {
    return this._velocity;
  }

  set velocity(velocity: Point) {
    this._velocity.set(velocity);
  }

  get side(): Vec2 {
    return this._side;
  }

  set side(side: Point) {
    this._side.set(side);
  }

  get heading(): Vec2 {
    return this._heading;
  }

  set heading(heading: Point) {
    this._heading.set(heading);
  }

  timeElapse(): number {
    return this._timeElapsed;
  }

  changeListener(_on: boolean): void {}

  /** Looks where it has been going lately. */
  updateDir(_dt?: number): void {}

  tagVehiclesWithinViewRange(_vehicle: MoveEntity, _range: number): void {}

  addBuff(_id: number, _layers = 1): BuffItem | undefined {
    return undefined;
  }

  addBuffByData(_row: BuffRow, _layers = 1): BuffItem | undefined {
    return undefined;
  }
}
