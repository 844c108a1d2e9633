import { component } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import type { BulletVo } from '#game/module/fight/Bullet/BulletVo';
import { EntityType } from '#game/module/fight/entity/EntityType';
import { Game } from '#game/module/fight/Game';
import { getCutMode } from '#game/module/fight/world/Mode';
import { type BodyContact, type PhysicsCollider, RigidBody } from '#physics';

const SPEED = 6;
/** Where it meets a wall. */
const SPARK = 'bones/skill/fx_hit_spark';
/** The `object` of a skill whose shots hit everybody. */
const EVERYBODY = 3;
/** Game seconds in which such a shot spares the one who fired it. */
const SPARED = 0.5;

/** Flies as a rigid body and rebounds from walls; where one shot has to do, it dies at the first. */
@component('Bullet_RigidBody')
export class Bullet_RigidBody extends BulletBase {
  private get body(): RigidBody {
    return this.node.getComponent(RigidBody)!;
  }

  override setBulletVo(vo: BulletVo): void {
    const { shootDir, speed } = vo;
    this.body.linearVelocity.setVal(shootDir.x * SPEED * speed, shootDir.y * SPEED * speed);
    super.setBulletVo(vo);
  }

  override init(): void {
    super.init();
    const { vo } = this;
    if (vo.skillCfg.object === EVERYBODY) this.delayByGame(() => vo.ignore.delete(vo.ower.ID), SPARED);
  }

  protected override fly(): void {
    if (this.isBanRotate || this.isRotate) return;
    this.body.angularVelocity = 0;
    this.updateDir();
  }

  /** Its lower end leads. */
  override updateDir(): void {
    const { x, y } = this.body.linearVelocity;
    if (x || y) this.node.angle = (Math.atan2(y, x) * 180) / Math.PI + 90;
  }

  /** Its body met a wall: what the fight's colliders see of a map may reach into the open. */
  onBeginContact(_contact: BodyContact, _own: PhysicsCollider, { node }: PhysicsCollider): void {
    if (this.isDead || !node.name.includes('map')) return;
    const nodeAttr = { position: this.position.clone() };
    void this.game?.showEffectByPath(SPARK, { nodeAttr, delayRemove: 0.3 });
    if (getCutMode() === Game.Mode.MANGUARDS) {
      this.expire();
      return;
    }
    const isHeros = this.vo.belong === EntityType.Role;
    Manager.audio.playAudio(isHeros ? SoundDefine.sfx_bulletreound : SoundDefine.sfx_knifereound);
  }
}
