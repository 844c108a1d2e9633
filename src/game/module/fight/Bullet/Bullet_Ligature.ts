import { component, field, tween } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';
import { placeBeam, setBeamLength } from './beam';

const RAY_GROWTH_PER_SECOND = 1800;
const ASSUMED_FIRST_FRAME_SECONDS = 1 / 60;

/** A ray that connects two entities for as long as both are alive. */
@component('Bullet_Ligature')
export class Bullet_Ligature extends BulletBase {
  /** Whether the ray extends gradually. If false, it has its full length immediately. */
  @field(Boolean) isGradualHeight = true;
  private startTarget: OrganismBase | null = null;
  private endTarget: OrganismBase | null = null;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.startTarget = this.endTarget = null;
    this.node.opacity = 0;
    setBeamLength(this, 0);
  }

  setTarget(start: OrganismBase, end: OrganismBase): void {
    this.startTarget = start;
    this.endTarget = end;
    this.connect(start, end, ASSUMED_FIRST_FRAME_SECONDS);
    tween(this.node).to(0.1, { opacity: 255 }).start();
  }

  protected override updateMovement(dt: number): void {
    const { startTarget, endTarget } = this;
    if (!startTarget || !endTarget) return;
    if (startTarget.isActive && endTarget.isActive) this.connect(startTarget, endTarget, dt);
    else this.hideAndExpire();
  }

  private hideAndExpire(): void {
    this.startTarget = this.endTarget = null;
    this.node.opacity = 0;
    setBeamLength(this, 0);
    this.expire();
  }

  private connect(start: OrganismBase, end: OrganismBase, dt: number): void {
    const distance = start.position.distance(end.position);
    const grownLength = this.isGradualHeight ? this.node.height + RAY_GROWTH_PER_SECOND * dt : distance;
    placeBeam(this, start.position, end.position, Math.min(distance, grownLength));
  }
}
