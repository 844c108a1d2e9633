import { Cfg } from '#game/config/Cfg';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { Manager } from '#game/manager/Manager';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';

export interface PlayerProgress {
  /** Number of chapters that the player has won. */
  completedChapterCount: number;
  /** Average level of the equipment that the player wears. */
  averageEquipmentLevel: number;
  /** Id of a piece of equipment that the player always wears, and chooses as the first weapon if possible. */
  preferredWeaponId?: number;
}

const STARTING_EQUIPMENT_IDS = [1000, 1001, 1003, 1004, 1005, 1006, 1007, 1008];
/**
 * Ids of rare equipment, in the order in which it replaces the starting equipment. One piece is replaced every few
 * chapters, as in the simulated month (`play/month`).
 */
const RARE_EQUIPMENT_IDS = [1009, 1010, 1011, 1013, 1014, 1012, 1015, 1016];
const FIRST_CHAPTER_WITH_RARE_EQUIPMENT = 8;
const CHAPTERS_BETWEEN_RARE_EQUIPMENT = 4;

/** Returns the equipment that a player wears after this many chapters. */
function getWornEquipmentIds(chapters: number): number[] {
  const count = Math.max(
    0,
    Math.min(
      Math.floor((chapters - FIRST_CHAPTER_WITH_RARE_EQUIPMENT) / CHAPTERS_BETWEEN_RARE_EQUIPMENT),
      RARE_EQUIPMENT_IDS.length,
    ),
  );
  return [...STARTING_EQUIPMENT_IDS.slice(count), ...RARE_EQUIPMENT_IDS.slice(0, count)];
}

/** Gives the player this progress, and the equipment that players usually wear at this stage of the game. */
export function applyPlayerProgress({
  completedChapterCount,
  averageEquipmentLevel,
  preferredWeaponId,
}: PlayerProgress): void {
  const { userEquipPack } = ModeBackpackHeroModel.instance;
  const { leveMgr } = Manager;
  // Unlock all equipment, because otherwise the lobby would announce each new piece.
  for (const { id } of Cfg.RoleUnlock.filter({ type: RoleType.Equipment, isShow: 1 }))
    userEquipPack.addEquipment(id);
  Object.assign(leveMgr.vo, { curPassLv: 0, lvRound: {}, lvIdUnlock: [1] });
  for (let lvid = 1; lvid <= completedChapterCount; lvid++) leveMgr.setLvMaxRound(lvid, 100, true);
  const equippedIds = getWornEquipmentIds(completedChapterCount);
  if (preferredWeaponId && !equippedIds.includes(preferredWeaponId)) equippedIds[0] = preferredWeaponId;
  for (const piece of userEquipPack.getList()) {
    const index = equippedIds.indexOf(piece.id);
    piece.isFitOut = index >= 0;
    piece.lv = Math.floor(averageEquipmentLevel + Math.max(index, 0) / equippedIds.length);
  }
}
