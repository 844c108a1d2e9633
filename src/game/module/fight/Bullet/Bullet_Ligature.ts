import { component, field, tween } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';
import { lay, stretch } from './beam';

/** Growth in a second, and in the frame in which it begins. */
const GROWTH = 1800;
const FRAME = 1 / 60;

/** A ray that joins two fighters for as long as both live. */
@component('Bullet_Ligature')
export class Bullet_Ligature extends BulletBase {
  /** It grows to its length; else it has it at once. */
  @field(Boolean) isGradualHeight = true;
  private startTarget: OrganismBase | null = null;
  private endTarget: OrganismBase | null = null;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.startTarget = this.endTarget = null;
    this.node.opacity = 0;
    stretch(this, 0);
  }

  setTarget(start: OrganismBase, end: OrganismBase): void {
    this.startTarget = start;
    this.endTarget = end;
    this.join(start, end, FRAME);
    tween(this.node).to(0.1, { opacity: 255 }).start();
  }

  protected override fly(dt: number): void {
    const { startTarget, endTarget } = this;
    if (!startTarget || !endTarget) return;
    if (startTarget.isActive && endTarget.isActive) this.join(startTarget, endTarget, dt);
    else this.vanish();
  }

  private vanish(): void {
    this.startTarget = this.endTarget = null;
    this.node.opacity = 0;
    stretch(this, 0);
    this.expire();
  }

  private join(start: OrganismBase, end: OrganismBase, dt: number): void {
    const distance = start.position.distance(end.position);
    const grown = this.isGradualHeight ? this.node.height + GROWTH * dt : distance;
    lay(this, start.position, end.position, Math.min(distance, grown));
  }
}
