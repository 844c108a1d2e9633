import { component, Skeleton, Vec2 } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { GameUtil } from '#game/util/GameUtil';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';

/** From its holder to where it begins. */
const REACH = 100;
const EXIT_SECONDS = 0.3;

/** A ray that somebody holds: it goes where its holder goes. */
@component('LaserRadiationBullet')
export class LaserRadiationBullet extends BulletBase {
  readonly offset = new Vec2();
  private target: OrganismBase | null = null;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.target = null;
    this.offset.set(Vec2.ZERO);
  }

  /** Out of sight until it is told who holds it. */
  override init(): void {
    super.init();
    this.node.active = false;
  }

  /** Without a holder it stays where it was put. */
  set(holder: OrganismBase | null): void {
    this.target = holder;
    this.node.active = true;
    this.follow();
    const skeleton = this.node.getComponentInChildren(Skeleton);
    skeleton?.playQueue(['in', 'loop']);
    const exit = () => skeleton?.setAnimation(0, 'out', false);
    this.delayByGame(exit, Math.max(0, this.vo.lifeTime - EXIT_SECONDS));
  }

  protected override fly(): void {
    this.follow();
  }

  private follow(): void {
    const { target, node, offset } = this;
    if (!target) return;
    const out = GameUtil.GeAngletDir(node.angle + 90).mulSelf(REACH);
    node.position = out.addSelf(offset).addSelf(target.position);
  }
}
