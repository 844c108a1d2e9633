import { Cfg } from '#game/config/Cfg';
import { ModeCfg } from '#game/module/fight/Game';
import { Property } from '#game/module/fight/util/Property';
import type { Role } from './Role';

/** Gives the hero the skeleton, the attributes and the first skill of a role, and makes him shoot straight up. */
export function setHeroRole(hero: Role, roleId: number): void {
  hero.roleId = roleId;
  hero.property ??= new Property.Vo(hero);
  hero.property.set(ModeCfg.Role.find({ roleId }));
  hero.updateProperty();
  hero.myData = Cfg.RoleUnlock.get(roleId) ?? null;
  const { startSkill } = hero.myData ?? {};
  if (startSkill) hero.addSkill(startSkill, true, true);
  hero.forwardDirection.setVal(0, 100);
  hero.initHp();
}
