import { component, Size } from '#engine';
import { State } from '#game/fsm/State';
import { GameSeting } from '#game/GameSeting';
import { Game } from '#game/module/fight/Game';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { Bullet_Permanent } from './Bullet_Permanent';
import type { BulletVo } from './BulletVo';
import { setBeamLength } from './beam';

const IDLE_CHAIN_LENGTH = 100;
const IDLE_COLLIDER_SIZE = new Size(19, 150);
/** Length of the hook at the end of the chain. The collider covers the chain and the hook. */
const HOOK_LENGTH = 50;
/** The chain counts as fully extended when its length is this close to the maximum. */
const CHAIN_LENGTH_TOLERANCE = 100;

/** A hook on a chain. It shoots out from its owner until the chain has its full length or something blocks the hook. */
@component('Bullet_HookLockArrow')
export class Bullet_HookLockArrow extends Bullet_Permanent {
  private haImpede = false;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.haImpede = false;
  }

  /** Does nothing, because the collider's size follows the length of the chain. */
  override initCollider(): void {}

  override attack(): void {
    super.attack();
    this.haImpede = false;
    this.hitID.clear();
  }

  override idle(): void {
    super.idle();
    Game.tween(this.node).to(0.3, { height: IDLE_CHAIN_LENGTH }).start();
    this.collider?.setSize(IDLE_COLLIDER_SIZE);
    this.collider?.offset.setVal(0, IDLE_COLLIDER_SIZE.height / 2);
  }

  protected override updateMovement(dt: number): void {
    this.placeBesideOtherHooks();
    if (this.cutStateTag === State.Type.ATTACK) this.extendChain(dt);
  }

  override onCollisionStay(other: FCollider, own: FCollider): void {
    super.onCollisionStay(other, own);
    if (this.isBlockedBy(other)) this.haImpede = true;
  }

  onCollisionExit(other: FCollider, _own: FCollider): void {
    if (this.isBlockedBy(other)) this.haImpede = false;
  }

  private isBlockedBy({ comp }: FCollider): boolean {
    return comp !== null && (this.game?.isGrapplingHookBlockedBy(comp) ?? false);
  }

  /** Places the hook in its own lane, so that several hooks are side by side. */
  private placeBesideOtherHooks(): void {
    const { cutBullet, launchPoint, cutVo } = this.vo.belongSkill;
    const lane = cutBullet.indexOf(this) - (cutBullet.length - 1) / 2;
    this.node.setPosition(launchPoint.x + lane * (cutVo.offSet ?? 0), launchPoint.y);
  }

  private extendChain(dt: number): void {
    const { node, vo } = this;
    const { dis, barrangeSpeed, scale } = vo.skillCfg;
    if (!this.haImpede && node.height < dis)
      setBeamLength(this, node.height + barrangeSpeed * dt, HOOK_LENGTH);
    if (!this.haImpede && Math.abs(node.height - dis) >= CHAIN_LENGTH_TOLERANCE) return;
    const pos = this.position.clone();
    pos.y += node.height * scale;
    vo.belongSkill.checkSubSkill(GameSeting.Release.OnMaxDistance, { pos });
  }
}
