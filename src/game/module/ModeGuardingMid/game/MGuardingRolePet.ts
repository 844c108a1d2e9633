import { component } from '#engine';
import { RoleId } from '#game/config/ids';
import { EntityType } from '#game/module/fight/entity/EntityType';
import { type HeroChoice, Role } from '#game/module/fight/entity/Role';
import { takeRole } from '#game/module/smallModes/takeRole';

/** Stands in the middle and helps, as soon as it has learned something. */
@component('MGuardingRolePet')
export class MGuardingRolePet extends Role {
  protected override readonly _logicTime = 0;

  override get settingScale(): number {
    return 0.5;
  }

  override init(): void {
    super.init();
    this.entityType = EntityType.Pet;
  }

  override setRole(role?: HeroChoice | number): void {
    takeRole(this, (typeof role === 'object' ? role.heroid : role) ?? RoleId.Guard);
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    this.node.active = (this.skillMgr?.skills.length ?? 0) > 0;
  }
}
