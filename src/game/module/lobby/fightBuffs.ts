import { Cfg } from '#game/config/Cfg';
import { MAX_HERO_LEVEL } from '#game/config/RoleLvCfg';
import { RoleType } from '#game/config/RoleUnlockCfg';
import type { ModeBackpackHeroModel } from './ModeBackpackHeroModel';

/**
 * Returns the hero's talents at the given level, and the talents of all other heroes who have reached the maximum
 * level.
 */
export function fightHeroBuff(mode: ModeBackpackHeroModel, hero: number, level: number): number[] {
  const talents = (roleId: number, lv: number) => Cfg.RoleLv.find({ roleId, lv })?.buff ?? [];
  const masters = Cfg.RoleUnlock.filter({ type: RoleType.Hero }).filter(
    ({ id }) => id !== hero && mode.getRoleLv(id) === MAX_HERO_LEVEL,
  );
  return [...talents(hero, level), ...masters.flatMap(({ id }) => talents(id, MAX_HERO_LEVEL))];
}

/**
 * Returns the buffs of all equipped pieces. `unlock` contains the buffs that the pieces have unlocked at their current
 * levels, and `notUnlock` contains the rest.
 */
export function getUnlockBuff({ userEquipPack }: ModeBackpackHeroModel): {
  unlock: number[];
  notUnlock: number[];
} {
  const buffs = { unlock: [] as number[], notUnlock: [] as number[] };
  for (const { id, lv } of userEquipPack.filter(({ isFitOut }) => isFitOut)) {
    for (const level of Cfg.EquipLv.filter({ equipId: id })) {
      if (level.unlockBuff) buffs[lv < level.lv ? 'notUnlock' : 'unlock'].push(level.unlockBuff);
    }
  }
  return buffs;
}
