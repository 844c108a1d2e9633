import { Cfg } from '#game/config/Cfg';
import type { Role } from '#game/module/fight/entity/Role';
import { ModeCfg } from '#game/module/fight/Game';
import { Property } from '#game/module/fight/util/Property';

/** Who stands there where the level names nobody. */
const USUAL = 30900;

/** Takes figure, strength and first skill of the role, which fires straight up. */
export function becomeGuard(guard: Role, roleId = USUAL): void {
  guard.roleId = roleId;
  guard.property ??= new Property.Vo(guard);
  guard.property.set(ModeCfg.Role.find({ roleId }));
  guard.updateProperty();
  guard.myData = Cfg.RoleUnlock.get(roleId) ?? null;
  const { startSkill } = guard.myData ?? {};
  if (startSkill) guard.addSkill(startSkill, true, true);
  guard.forwardDirection.setVal(0, 100);
  guard.initHp();
}
