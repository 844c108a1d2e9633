import { Cfg } from '#game/config/Cfg';
import { RoleKind } from '#game/config/RoleUnlockCfg';
import { HERO_LEVELS } from './heroes/heroLevels';
import type { ModeBackpackHeroModel } from './ModeBackpackHeroModel';

/** The talents of a hero at that level, and of all others who have come to the last one. */
export function fightHeroBuff(mode: ModeBackpackHeroModel, hero: number, level: number): number[] {
  const talents = (roleId: number, lv: number) => Cfg.RoleLv.find({ roleId, lv })?.buff ?? [];
  const masters = Cfg.RoleUnlock.filter({ type: RoleKind.Hero }).filter(
    ({ id }) => id !== hero && mode.getRoleLv(id) === HERO_LEVELS,
  );
  return [...talents(hero, level), ...masters.flatMap(({ id }) => talents(id, HERO_LEVELS))];
}

/** The buffs of the equipment that fights: those that its levels have brought, and those still to come. */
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
