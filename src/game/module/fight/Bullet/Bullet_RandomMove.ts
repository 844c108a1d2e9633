import { component } from '#engine';
import { Game } from '#game/module/fight/Game';
import { wayTo } from '#game/module/fight/skill/spread';
import { Bullet } from './Bullet';
import type { BulletVo } from './BulletVo';

const STRAIGHT_SECONDS = 1;
const TURN_SECONDS = 0.3;
/** From this part of the field's height on it turns back. */
const HIGH = 0.8;

/** Strays over the field. */
@component('Bullet_RandomMove')
export class Bullet_RandomMove extends Bullet {
  private sinceTurn = 0;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.sinceTurn = 0;
  }

  protected override fly(dt: number): void {
    super.fly(dt);
    this.sinceTurn += dt;
    if (this.sinceTurn <= STRAIGHT_SECONDS) return;
    this.sinceTurn = 0;
    const [left, right, bottom, top] = this.game!.scenceSize;
    const y = this.node.y > HIGH * top ? Game.random(bottom, top) : top;
    const way = wayTo(this.node.position, { x: Game.random(left, right), y });
    Game.tween(this.vo.shootDir).stopLast().to(TURN_SECONDS, { x: way.x, y: way.y }).start();
  }
}
