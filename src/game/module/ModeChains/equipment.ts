import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { Cfg, copyRow } from '#game/config/Cfg';
import { Manager } from '#game/manager/Manager';
import type { OwnedEquipment } from '#game/manager/services';
import { ModeCfg } from '#game/module/fight/Game';

const EQUIPMENT = 1;
const BY_CHAPTER = 1;

/** What a new player fights with. */
const firstEquipment = (): OwnedEquipment[] =>
  Cfg.RoleUnlock.filter({ type: EQUIPMENT, unlock: BY_CHAPTER, Count: 0 }).map(({ id }) => ({
    id,
    lv: 1,
    isFitOut: true,
  }));

export const ownedEquipment = (): readonly OwnedEquipment[] =>
  Manager.progress?.ownedEquipment ?? firstEquipment();

/** The skill's row with the damage of the piece that it comes from, at the level that the player has it. */
export function skillOfEquipment(id: number): BagSkillRow | undefined {
  const stored = ModeCfg.Skill.get(id);
  if (!stored) return undefined;
  const row = copyRow(stored);
  const { equipId } = row;
  if (!equipId) return row;
  const lv = ownedEquipment().find((piece) => piece.id === equipId)?.lv ?? 1;
  row.dam = Cfg.EquipLv.find({ equipId, lv })?.atk ?? row.dam;
  return row;
}
