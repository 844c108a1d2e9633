import { component, field, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { SkillId } from '#game/config/ids';
import { Manager } from '#game/manager/Manager';
import { BaseEntity } from '#game/module/fight/entity/BaseEntity';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { RigidBody } from '#physics';
import type { PickUpWorld } from '../game/PickUpWorld';
import { settingOf } from './MPUBMapSetting';
import { enterPipe, PIPE_END } from './pipes';

const PIPE_POWER = 700;

/** A weapon that waits in the level. Whoever frees it gives it to the hero. */
@component('MPUBWeapon')
export class MPUBWeapon extends BaseEntity {
  /** The level whose weapon it is. */
  @field(Number) miniGameLv = 1001;
  skillId = SkillId.Pistol;
  power = PIPE_POWER;
  /** Colliders that have had their effect on it. */
  readonly ignore: string[] = [];
  rigidBody!: RigidBody;

  override get game(): PickUpWorld | null {
    return super.game as PickUpWorld | null;
  }

  override onLoad(): void {
    super.onLoad();
    this.init();
    this.rigidBody = this.node.getComponent(RigidBody)!;
    const setting = settingOf(this.node);
    if (setting) this.rigidBody.gravityScale = setting.MPUBGoodsBullets2GravityScale;
    this.power = setting?.pipePower || PIPE_POWER;
    this.skillId = Number(Cfg.MiniGameLv.get(this.miniGameLv)?.skillAnim?.[0]) || SkillId.Pistol;
    const icon = Cfg.BagSkill.get(this.skillId)?.icon;
    const sprite = this.node.getComponent(Sprite);
    if (icon && sprite) void Manager.loader.loadSpriteToSprit(icon, sprite, this.node);
  }

  onCollisionEnter({ node, uuid }: FCollider): void {
    if (enterPipe(node.name, this.rigidBody, this.power)) return;
    if (node.name !== PIPE_END || this.ignore.includes(uuid)) return;
    this.ignore.push(uuid);
    this.game?.mainRole?.changeWeapon(this.skillId);
    this.game?.handleCupShake();
    this.leave();
  }

  /** The hero has it. */
  leave(): void {
    this.node.active = false;
    this.node.destroy();
  }

  override unuse(): void {
    super.unuse();
    this.ignore.length = 0;
  }
}
