import { component, type Point, tween } from '#engine';
import { GameUtil } from '#game/util/GameUtil';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';
import { placeBeam, setBeamLength } from './beam';

/** Growth rate of the ray. Each second, its length increases by the missing length multiplied by this factor. */
const RAY_LENGTH_GROWTH_RATE = 2;

/** A ray between two points, which may move. */
@component('Bullet_LigaturePonit')
export class Bullet_LigaturePonit extends BulletBase {
  private startTarget: Point | null = null;
  private endTarget: Point | null = null;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.startTarget = this.endTarget = null;
    setBeamLength(this, 0);
  }

  /** Stores references to the two points, so that the ray follows when their coordinates change. */
  setTarget(start: Point, end: Point): void {
    this.startTarget = start;
    this.endTarget = end;
    setBeamLength(this, 0);
    this.updateMovement(0);
    this.node.opacity = 0;
    tween(this.node).to(0.1, { opacity: 255 }).start();
  }

  protected override updateMovement(dt: number): void {
    const { startTarget: start, endTarget: end, node, vo } = this;
    if (!start || !end) return;
    const length = GameUtil.getDistance(start, end) / vo.skillCfg.scale;
    placeBeam(
      this,
      start,
      end,
      node.height + (length - node.height) * Math.min(1, RAY_LENGTH_GROWTH_RATE * dt),
    );
  }
}
