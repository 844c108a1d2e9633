import { component, type Tween } from '#engine';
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
  private turn: Tween | null = null;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.sinceTurn = 0;
  }

  override unuse(): void {
    this.turn?.stop();
    super.unuse();
  }

  protected override fly(dt: number): void {
    super.fly(dt);
    this.sinceTurn += dt;
    if (this.sinceTurn <= STRAIGHT_SECONDS) return;
    this.sinceTurn = 0;
    const [left, right, bottom, top] = this.game!.scenceSize;
    const y = this.node.y > HIGH * top ? Game.random(bottom, top) : top;
    const way = wayTo(this.node.position, { x: Game.random(left, right), y });
    this.turn?.stop();
    this.turn = Game.tween(this.vo.shootDir).to(TURN_SECONDS, { x: way.x, y: way.y }).start();
  }
}
