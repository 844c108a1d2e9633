import { component } from '#engine';
import { GameUtil } from '#game/util/GameUtil';
import { Bullet } from './Bullet';
import type { BulletVo } from './BulletVo';

/** Minimum number of seconds between two bounces. This gives the bullet time to get back onto the screen. */
const MIN_BOUNCE_INTERVAL_SECONDS = 0.1;

/** A bullet that bounces off the edges of the screen, as often as its skill allows. */
@component('ReflexBullet')
export class ReflexBullet extends Bullet {
  private reflexNum = 0;
  private secondsSinceBounce = 0;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.reflexNum = this.secondsSinceBounce = 0;
  }

  protected override updateMovement(dt: number): void {
    super.updateMovement(dt);
    this.secondsSinceBounce += dt;
    if (this.secondsSinceBounce > MIN_BOUNCE_INTERVAL_SECONDS) this.bounceOffScreenEdges();
  }

  private bounceOffScreenEdges(): void {
    const { position, cutZoomRatio } = this.game!.gameCamera;
    const { width, height } = GameUtil.getDesignSize;
    const isPastSideEdge = Math.abs(this.node.x - position.x) >= width / cutZoomRatio / 2;
    const isPastTopOrBottom = Math.abs(this.node.y - position.y) >= height / cutZoomRatio / 2;
    if (!isPastSideEdge && !isPastTopOrBottom) return;
    const { shootDir, skillCfg } = this.vo;
    if (this.reflexNum >= skillCfg.reflexCount) {
      this.expire();
      return;
    }
    this.reflexNum++;
    this.secondsSinceBounce = 0;
    if (isPastSideEdge) shootDir.x *= -1;
    else shootDir.y *= -1;
    this.updateDir();
  }
}
