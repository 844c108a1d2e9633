import { component } from '#engine';
import { SkillTargetCamp } from '#game/config/BagSkillCfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import type { BulletVo } from '#game/module/fight/Bullet/BulletVo';
import { EntityType } from '#game/module/fight/entity/EntityType';
import { Game } from '#game/module/fight/Game';
import { getCutMode } from '#game/module/fight/world/Mode';
import { type BodyContact, type PhysicsCollider, RigidBody } from '#physics';

const PHYSICS_SPEED_PER_BULLET_SPEED = 6;
/** Effect at the point where the bullet hits a wall. */
const WALL_SPARK_EFFECT_PATH = 'bones/skill/fx_hit_spark';
/** Seconds for which a bullet that hits all fighters can't hit its own shooter. */
const OWNER_IMMUNITY_SECONDS = 0.5;

/**
 * A bullet with a rigid body. It bounces off walls, except in the mode `MANGUARDS`, where it disappears at the first
 * wall.
 */
@component('Bullet_RigidBody')
export class Bullet_RigidBody extends BulletBase {
  private get body(): RigidBody {
    return this.node.getComponent(RigidBody)!;
  }

  override setBulletVo(vo: BulletVo): void {
    const { shootDir, speed } = vo;
    this.body.linearVelocity.setVal(
      shootDir.x * PHYSICS_SPEED_PER_BULLET_SPEED * speed,
      shootDir.y * PHYSICS_SPEED_PER_BULLET_SPEED * speed,
    );
    super.setBulletVo(vo);
  }

  override init(): void {
    super.init();
    const { vo } = this;
    if (vo.skillCfg.object === SkillTargetCamp.All)
      this.delayByGame(() => vo.ignore.delete(vo.ower.ID), OWNER_IMMUNITY_SECONDS);
  }

  protected override updateMovement(): void {
    if (this.isBanRotate || this.isRotate) return;
    this.body.angularVelocity = 0;
    this.updateDir();
  }

  /** Turns the bullet so that its lower end points in the direction of flight. */
  override updateDir(): void {
    const { x, y } = this.body.linearVelocity;
    if (x || y) this.node.angle = (Math.atan2(y, x) * 180) / Math.PI + 90;
  }

  /**
   * Called when the rigid body touches a wall. The fight's own collision system isn't used for walls, because its
   * colliders may be larger than the walls on the map.
   */
  onBeginContact(_contact: BodyContact, _own: PhysicsCollider, { node }: PhysicsCollider): void {
    if (this.isDead || !node.name.includes('map')) return;
    const nodeAttr = { position: this.position.clone() };
    void this.game?.showEffectByPath(WALL_SPARK_EFFECT_PATH, { nodeAttr, delayRemove: 0.3 });
    if (getCutMode() === Game.Mode.MANGUARDS) {
      this.expire();
      return;
    }
    const isPlayers = this.vo.belong === EntityType.Role;
    Manager.audio.playAudio(isPlayers ? SoundDefine.sfx_bulletreound : SoundDefine.sfx_knifereound);
  }
}
