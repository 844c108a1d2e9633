import { component, type Point, tween, Vec2 } from '#engine';
import { GameUtil } from '#game/util/GameUtil';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';
import { lay, stretch } from './beam';

/** Part of the missing length that it gains in a second. */
const STRETCH = 2;

/** A ray between two places, which may move. */
@component('Bullet_LigaturePonit')
export class Bullet_LigaturePonit extends BulletBase {
  private startTarget: Point = Vec2.ZERO;
  private endTarget: Point = Vec2.ZERO;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.startTarget = this.endTarget = Vec2.ZERO;
    stretch(this, 0);
  }

  /** Keeps the points themselves: whoever moves them moves the ray. */
  setTarget(start: Point, end: Point): void {
    this.startTarget = start;
    this.endTarget = end;
    stretch(this, 0);
    this.fly(0);
    this.node.opacity = 0;
    tween(this.node).to(0.1, { opacity: 255 }).start();
  }

  protected override fly(dt: number): void {
    const { startTarget: start, endTarget: end, node, vo } = this;
    if (start === end) return;
    const length = GameUtil.getDistance(start, end) / vo.skillCfg.scale;
    lay(this, start, end, node.height + (length - node.height) * Math.min(1, STRETCH * dt));
  }
}
