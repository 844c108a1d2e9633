/*
 * Narrows a weighted card pool to what the player's equipment permits, then leaves the draw itself
 * to the shared `drawCards`. The equipment list yields two sets, fitted items and still locked
 * buffs, which the `isOffered` callback consults, while `extraOf` adjusts weights for paid redraws
 * and luck. In the demons' pool, having the ring swaps one card for its own version.
 */
import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columns';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { BuffId, PoolId, RoleId } from '#game/config/ids';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import type { BuffCard, CardRequest } from '#game/module/fight/buff/cards';
import { drawCards } from '#game/module/fight/buff/drawCards';
import { ModeCfg } from '#game/module/fight/Game';
import { ownedEquipment } from './equipment';
import type { ChainsWorld } from './game/ChainsWorld';
import { poolType } from './game/kinds';

const { A, S } = GameSeting.RarityType;

/** Here the demons' blessing always comes with the ring. */
const LAVA_SERPENT = 12;

/** In the prequel every skill may be learned. */
const PREQUEL = 11;

/** Draws what the hero can use, and his equipment allows. */
export function drawChapterCards(
  { mainRole, miniGameCfg: level }: ChainsWorld,
  pool: number,
  request: CardRequest,
  [ids, weights]: WeightedIds,
): BuffCard[] {
  const equipment = ownedEquipment().filter(
    ({ id, isFitOut }) =>
      isFitOut || (id === RoleId.Ring && pool === PoolId.Demons && level.type === LAVA_SERPENT),
  );
  const fitted = new Set(equipment.map(({ id }) => id));
  // Collects the buffs of levels above the item's current one. An item at level 3 locks the
  // `unlockBuff` of its rows for level 4 and up.
  const locked = new Set(
    equipment.flatMap(({ id, lv }) =>
      Cfg.EquipLv.filter({ equipId: id })
        .filter((row) => row.lv > lv)
        .map((row) => row.unlockBuff),
    ),
  );

  const teachesStranger = ({ attr, value }: BuffRow): boolean => {
    // `attr` and `value` run in parallel, and the first number of a matching value is the skill
    // ID.
    const taught = value.filter((_, i) => attr[i] === GameatrDefine.addSkill).map(([skill]) => skill);
    return taught.length > 0 && !taught.some((skill) => fitted.has(ModeCfg.Skill.get(skill)?.equipId ?? 0));
  };
  const luck = mainRole?.buffMgr?.getSpecificBuffAttr({ skillID: 0 }).getor(GameatrDefine.buffWeight, 0) ?? 0;
  const extraOf = ({ id, rarity }: BuffRow): number => {
    let extra = 0;
    if (request.isReset && request.isPay && id !== BuffId.Health) {
      // Rarity A reads entry 0 and the next higher rarity value entry 1; a rarity without an entry
      // adds nothing.
      extra += Manager.vo.switchVo.dragonRefreshBuff[rarity - A] ?? 0;
    }
    if (pool === poolType.NormalBuff && (rarity === A || rarity === S)) extra += luck;
    return extra;
  };

  const hasDemonRing = pool === PoolId.Demons && fitted.has(RoleId.Ring);
  // The swap keeps every ID at its index, because `weights` is matched to the IDs by position.
  const offered = hasDemonRing
    ? ids.map((id) => (id === BuffId.DemonCard ? BuffId.DemonCardForRing : id))
    : ids;
  return drawCards(mainRole, [offered, weights], request, {
    isOffered: (row) => !locked.has(row.id) && (level.type === PREQUEL || !teachesStranger(row)),
    extraOf,
  });
}
