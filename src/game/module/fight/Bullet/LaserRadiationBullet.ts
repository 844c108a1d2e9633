import { component, Skeleton, Vec2 } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { GameUtil } from '#game/util/GameUtil';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';

const RAY_DISTANCE_FROM_TARGET = 100;
const FADE_OUT_SECONDS = 0.3;

/** A ray that is held by an entity and moves with it. */
@component('LaserRadiationBullet')
export class LaserRadiationBullet extends BulletBase {
  readonly offset = new Vec2();
  private target: OrganismBase | null = null;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.target = null;
    this.offset.set(Vec2.ZERO);
  }

  /** Hides the ray until `set` is called. */
  override init(): void {
    super.init();
    this.node.active = false;
  }

  /** Shows the ray. Without a holder, the ray stays where it was spawned. */
  set(holder: OrganismBase | null): void {
    this.target = holder;
    this.node.active = true;
    this.followTarget();
    const skeleton = this.node.getComponentInChildren(Skeleton);
    skeleton?.playQueue(['in', 'loop']);
    const fadeOut = () => skeleton?.setAnimation(0, 'out', false);
    this.delayByGame(fadeOut, Math.max(0, this.vo.lifeTime - FADE_OUT_SECONDS));
  }

  protected override updateMovement(): void {
    this.followTarget();
  }

  private followTarget(): void {
    const { target, node, offset } = this;
    if (!target) return;
    const start = GameUtil.GeAngletDir(node.angle + 90).mulSelf(RAY_DISTANCE_FROM_TARGET);
    node.position = start.addSelf(offset).addSelf(target.position);
  }
}
