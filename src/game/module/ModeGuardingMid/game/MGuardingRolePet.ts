import { component } from '#engine';
import { RoleId } from '#game/config/ids';
import { EntityType } from '#game/module/fight/entity/EntityType';
import { Role } from '#game/module/fight/entity/Role';
import { setHeroRole } from '#game/module/fight/entity/setHeroRole';

/** The hero's pet, which stands in the middle of the field. It is hidden until it has a skill. */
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

  override setRole(roleId: number = RoleId.Guard): void {
    setHeroRole(this, roleId);
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    this.node.active = (this.skillMgr?.skills.length ?? 0) > 0;
  }
}
