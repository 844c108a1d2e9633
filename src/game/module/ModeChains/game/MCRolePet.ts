import { component, Vec2 } from '#engine';
import { RoleId } from '#game/config/ids';
import { EntityType } from '#game/module/fight/entity/EntityType';
import { Role } from '#game/module/fight/entity/Role';
import { setHeroRole } from '#game/module/fight/entity/setHeroRole';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import type { MCRole } from './MCRole';

/** A helper: another hero that a pickup has added. It moves with the hero and uses its own skill. */
@component('MCRolePet')
export class MCRolePet extends Role {
  override roleId = RoleId.Turret;
  /** Offset from the hero's position. */
  readonly flewRolePos = new Vec2();

  override init(): void {
    super.init();
    this.entityType = EntityType.Pet;
  }

  override setRole(roleId = this.roleId): void {
    setHeroRole(this, roleId);
  }

  /**
   * Adds a weapon. Weapons that belong to the player's equipment cause the same damage as the hero's, although the
   * turret has a higher attack than the hero.
   */
  override addSkill(id: number, isAuto = true, isStart = false): BaseSkill | undefined {
    const row = ModeBackpackHeroModel.instance.userEquipPack.getSkillCfg(id);
    if (row?.equipId) row.dam /= this.property!.base.atk;
    return row && this.addSkillByData(row, isAuto, isStart);
  }

  follow({ node }: MCRole): void {
    this.node.setPosition(node.x + this.flewRolePos.x, node.y + this.flewRolePos.y);
  }

  /** Hides the helper while it has no skill. */
  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.isActive) this.node.opacity = this.skillMgr?.skills.length ? 255 : 0;
  }
}
