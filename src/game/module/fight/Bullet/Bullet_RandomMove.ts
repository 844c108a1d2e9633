import { component } from '#engine';
import { Game } from '#game/module/fight/Game';
import { getDirection } from '#game/module/fight/skill/directions';
import { Bullet } from './Bullet';
import type { BulletVo } from './BulletVo';

const STRAIGHT_FLIGHT_SECONDS = 1;
const DIRECTION_CHANGE_SECONDS = 0.3;
/** The bullet can only turn back down when it is above this fraction of the field's height. */
const MIN_HEIGHT_FRACTION_TO_FLY_DOWN = 0.8;

/** A bullet that wanders across the field. */
@component('Bullet_RandomMove')
export class Bullet_RandomMove extends Bullet {
  private secondsSinceTurn = 0;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.secondsSinceTurn = 0;
  }

  protected override updateMovement(dt: number): void {
    super.updateMovement(dt);
    this.secondsSinceTurn += dt;
    if (this.secondsSinceTurn <= STRAIGHT_FLIGHT_SECONDS) return;
    this.secondsSinceTurn = 0;
    const [left, right, bottom, top] = this.game!.scenceSize;
    const y = this.node.y > MIN_HEIGHT_FRACTION_TO_FLY_DOWN * top ? Game.random(bottom, top) : top;
    const direction = getDirection(this.node.position, { x: Game.random(left, right), y });
    Game.tween(this.vo.shootDir)
      .stopLast()
      .to(DIRECTION_CHANGE_SECONDS, { x: direction.x, y: direction.y })
      .start();
  }
}
