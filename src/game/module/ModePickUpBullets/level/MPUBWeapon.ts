import { component, field, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { SkillId } from '#game/config/ids';
import { Manager } from '#game/manager/Manager';
import { BaseEntity } from '#game/module/fight/entity/BaseEntity';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { RigidBody } from '#physics';
import type { PickUpBulletsWorld } from '../game/PickUpBulletsWorld';
import { findLevelSettings } from './MPUBMapSetting';
import { PIPE_END_NODE_NAME, sendThroughPipe } from './pipes';

const DEFAULT_WEAPON_SPEED_IN_PIPE = 700;

/** A weapon that is locked up in the level. The hero gets it after the player has released it. */
@component('MPUBWeapon')
export class MPUBWeapon extends BaseEntity {
  /** ID of the level that defines the weapon in its table row. */
  @field(Number) miniGameLv = 1001;
  skillId = SkillId.Pistol;
  power = DEFAULT_WEAPON_SPEED_IN_PIPE;
  /** IDs of colliders that have already had their effect on the weapon and are ignored from now on. */
  readonly ignore: string[] = [];
  rigidBody!: RigidBody;

  override get game(): PickUpBulletsWorld | null {
    return super.game as PickUpBulletsWorld | null;
  }

  override onLoad(): void {
    super.onLoad();
    this.init();
    this.rigidBody = this.node.getComponent(RigidBody)!;
    const setting = findLevelSettings(this.node);
    if (setting) this.rigidBody.gravityScale = setting.MPUBGoodsBullets2GravityScale;
    this.power = setting?.pipePower || DEFAULT_WEAPON_SPEED_IN_PIPE;
    this.skillId = Number(Cfg.MiniGameLv.get(this.miniGameLv)?.skillAnim?.[0]) || SkillId.Pistol;
    const icon = Cfg.BagSkill.get(this.skillId)?.icon;
    const sprite = this.node.getComponent(Sprite);
    if (icon && sprite) void Manager.loader.loadSpriteToSprit(icon, sprite, this.node);
  }

  onCollisionEnter({ node, uuid }: FCollider): void {
    if (sendThroughPipe(node.name, this.rigidBody, this.power)) return;
    if (node.name !== PIPE_END_NODE_NAME || this.ignore.includes(uuid)) return;
    this.ignore.push(uuid);
    this.game?.mainRole?.changeWeapon(this.skillId);
    this.game?.handleCupShake();
    this.removeFromGame();
  }

  /** Called when the hero has received the weapon. */
  removeFromGame(): void {
    this.node.active = false;
    this.node.destroy();
  }

  override unuse(): void {
    super.unuse();
    this.ignore.length = 0;
  }
}
