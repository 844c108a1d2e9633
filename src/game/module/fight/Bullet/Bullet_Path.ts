import { component, type Point, type Vec2 } from '#engine';
import { wayTo } from '#game/module/fight/skill/spread';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';

const REACHED = 20;

/** Rolls from point to point, and rests at the last one. */
@component('Bullet_Path')
export class Bullet_Path extends BulletBase {
  private path: Point[] = [];

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.path = [];
  }

  set(points: readonly Point[]): void {
    this.path = points.map(({ x, y }) => ({ x, y }));
  }

  protected override fly(dt: number): void {
    const { path, vo } = this;
    const place: Vec2 = this.node.position;
    if (path.length > 0 && place.distance(path[0]) < REACHED) path.shift();
    if (path.length === 0) return;
    wayTo(place, path[0], vo.shootDir);
    this.advance(dt);
    this.faceWay();
  }
}
