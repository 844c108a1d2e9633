import { component } from '#engine';
import { GameUtil } from '#game/util/GameUtil';
import { Bullet } from './Bullet';
import type { BulletVo } from './BulletVo';

/** Seconds after a bounce in which it may come back into view. */
const BOUNCE_SECONDS = 0.1;

/** Bounces off the edges of the screen, as often as its skill says. */
@component('ReflexBullet')
export class ReflexBullet extends Bullet {
  private reflexNum = 0;
  private sinceBounce = 0;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.reflexNum = this.sinceBounce = 0;
    GameUtil.getRealDesignSize();
  }

  protected override fly(dt: number): void {
    super.fly(dt);
    this.sinceBounce += dt;
    if (this.sinceBounce > BOUNCE_SECONDS) this.bounce();
  }

  private bounce(): void {
    const { position, cutZoomRatio } = this.game!.gameCamera;
    const { width, height } = GameUtil.getDesignSize;
    const isBeside = Math.abs(this.node.x - position.x) >= width / cutZoomRatio / 2;
    const isAbove = Math.abs(this.node.y - position.y) >= height / cutZoomRatio / 2;
    if (!isBeside && !isAbove) return;
    const { shootDir, skillCfg } = this.vo;
    if (this.reflexNum >= skillCfg.reflexCount) {
      this.expire();
      return;
    }
    this.reflexNum++;
    this.sinceBounce = 0;
    if (isBeside) shootDir.x *= -1;
    else shootDir.y *= -1;
    this.updateDir();
  }
}
