import { component, type Point, type Vec2 } from '#engine';
import { getDirection } from '#game/module/fight/skill/directions';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';

const WAYPOINT_REACHED_DISTANCE = 20;

/** A bullet that moves from point to point and stops at the last point. */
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

  protected override updateMovement(dt: number): void {
    const { path, vo } = this;
    const position: Vec2 = this.node.position;
    if (path.length > 0 && position.distance(path[0]) < WAYPOINT_REACHED_DISTANCE) path.shift();
    if (path.length === 0) return;
    getDirection(position, path[0], vo.shootDir);
    this.moveForward(dt);
    this.faceFlightDirection();
  }
}
