import { component, Size } from '#engine';
import { State } from '#game/fsm/State';
import { GameSeting } from '#game/GameSeting';
import { Game } from '#game/module/fight/Game';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { Bullet_Permanent } from './Bullet_Permanent';
import type { BulletVo } from './BulletVo';
import { stretch } from './beam';

const IDLE_LENGTH = 100;
const IDLE_BOX = new Size(19, 150);
/** The collider reaches farther than the chain: the hook. */
const HOOK = 50;
/** So near to its full length it counts as there. */
const NEAR = 100;

/** A hook on a chain that shoots out of its owner until it is at its full length or something stops it. */
@component('Bullet_HookLockArrow')
export class Bullet_HookLockArrow extends Bullet_Permanent {
  private haImpede = false;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.haImpede = false;
  }

  /** It keeps to its own length. */
  override initCollider(): void {}

  override attack(): void {
    super.attack();
    this.haImpede = false;
    this.hitID.clear();
  }

  override idle(): void {
    super.idle();
    Game.tween(this.node).to(0.3, { height: IDLE_LENGTH }).start();
    this.collider?.setSize(IDLE_BOX);
    this.collider?.offset.setVal(0, IDLE_BOX.height / 2);
  }

  protected override fly(dt: number): void {
    this.keepLane();
    if (this.cutStateTag === State.Type.ATTACK) this.shootOut(dt);
  }

  override onCollisionStay(other: FCollider, own: FCollider): void {
    super.onCollisionStay(other, own);
    if (this.isStoppedBy(other)) this.haImpede = true;
  }

  onCollisionExit(other: FCollider, _own: FCollider): void {
    if (this.isStoppedBy(other)) this.haImpede = false;
  }

  private isStoppedBy({ comp }: FCollider): boolean {
    return comp !== null && (this.game?.stopsHook(comp) ?? false);
  }

  /** Several hooks lie side by side. */
  private keepLane(): void {
    const { cutBullet, launchPoint, cutVo } = this.vo.belongSkill;
    const lane = cutBullet.indexOf(this) - (cutBullet.length - 1) / 2;
    this.node.setPosition(launchPoint.x + lane * (cutVo.offSet ?? 0), launchPoint.y);
  }

  private shootOut(dt: number): void {
    const { node, vo } = this;
    const { dis, barrangeSpeed, scale } = vo.skillCfg;
    if (!this.haImpede && node.height < dis) stretch(this, node.height + barrangeSpeed * dt, HOOK);
    if (!this.haImpede && Math.abs(node.height - dis) >= NEAR) return;
    const pos = this.position.clone();
    pos.y += node.height * scale;
    vo.belongSkill.checkSubSkill(GameSeting.Release.OnMaxDistance, { pos });
  }
}
