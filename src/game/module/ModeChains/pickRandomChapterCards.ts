import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columnTypes';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { BuffId, CardPoolId, RoleId } from '#game/config/ids';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import type { BuffCard, CardChoiceRequest } from '#game/module/fight/buff/cards';
import { pickRandomCards } from '#game/module/fight/buff/pickRandomCards';
import { ModeCfg } from '#game/module/fight/Game';
import { getOwnedEquipment } from './equipment';
import type { ChapterWorld } from './game/ChapterWorld';
import { poolType } from './game/enums';
import { LAVA_SERPENT_LEVEL_TYPE } from './levelInfo';

const { A, S } = GameSeting.RarityType;

/** In levels of this type, cards can also teach skills of weapons that aren't equipped. */
const PREQUEL_LEVEL_TYPE = 11;

/** Picks random cards that the hero can use and that the player's equipment allows. */
export function pickRandomChapterCards(
  { mainRole, miniGameCfg: level }: ChapterWorld,
  pool: number,
  request: CardChoiceRequest,
  [ids, weights]: WeightedIds,
): BuffCard[] {
  // Against the lava serpent, the pool `DemonBlessing` also offers cards for a ring that isn't equipped.
  const equipment = getOwnedEquipment().filter(
    ({ id, isFitOut }) =>
      isFitOut ||
      (id === RoleId.Ring && pool === CardPoolId.DemonBlessing && level.type === LAVA_SERPENT_LEVEL_TYPE),
  );
  const equippedIds = new Set(equipment.map(({ id }) => id));
  const lockedBuffs = new Set(
    equipment.flatMap(({ id, lv }) =>
      Cfg.EquipLv.filter({ equipId: id })
        .filter((row) => row.lv > lv)
        .map((row) => row.unlockBuff),
    ),
  );

  const teachesUnequippedSkill = ({ attr, value }: BuffRow): boolean => {
    const taughtSkills = value.filter((_, i) => attr[i] === GameatrDefine.addSkill).map(([skill]) => skill);
    return (
      taughtSkills.length > 0 &&
      !taughtSkills.some((skill) => equippedIds.has(ModeCfg.Skill.get(skill)?.equipId ?? 0))
    );
  };
  const rareCardBonus =
    mainRole?.buffMgr?.getSpecificBuffAttr({ skillID: 0 }).getor(GameatrDefine.buffWeight, 0) ?? 0;
  const getExtraWeight = ({ id, rarity }: BuffRow): number => {
    let extra = 0;
    if (request.isReset && request.isPay && id !== BuffId.ExtraHealth) {
      extra += Manager.vo.switchVo.dragonRefreshBuff[rarity - A] ?? 0;
    }
    if (pool === poolType.NormalBuff && (rarity === A || rarity === S)) extra += rareCardBonus;
    return extra;
  };

  const hasDemonRing = pool === CardPoolId.DemonBlessing && equippedIds.has(RoleId.Ring);
  const offeredIds = hasDemonRing
    ? ids.map((id) => (id === BuffId.DemonCard ? BuffId.DemonCardForRing : id))
    : ids;
  return pickRandomCards(mainRole, [offeredIds, weights], request, {
    canOffer: (row) =>
      !lockedBuffs.has(row.id) && (level.type === PREQUEL_LEVEL_TYPE || !teachesUnequippedSkill(row)),
    getExtraWeight,
  });
}
