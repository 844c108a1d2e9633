import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columns';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import type { BuffCard, CardRequest } from '#game/module/fight/buff/cards';
import { ModeCfg } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import { ownedEquipment } from './equipment';
import type { ChainsWorld } from './game/ChainsWorld';
import { poolType } from './game/kinds';

const { A, B, S } = GameSeting.RarityType;
const CARDS = 3;
/** Buffs of the hero that change his draws: one more card; better ones, once. */
const MORE_CARDS = 3042;
const BETTER_CARDS = 3043;
/** More hit points: no video makes it likelier. */
const HEALTH = 13;

/** The demons' blessing: in the lava serpent's level always with the ring, whose owner gets a buff of his own. */
const DEMONS = 30001;
const LAVA_SERPENT = 12;
const RING = 1016;
const DEMON_CARD = 20003;
const DEMON_CARD_WITH_RING = 20007;

/** In the prequel every skill may be learned. */
const PREQUEL = 11;

/** Draws from the pool by weight what the hero can use; fewer cards when there are fewer. */
export function drawCards(
  { mainRole, miniGameCfg: level }: ChainsWorld,
  pool: number,
  { showNum = 0, isBinding = true, isReset, isPay }: CardRequest,
  [ids, weights]: WeightedIds,
): BuffCard[] {
  const buffs = mainRole?.buffMgr;
  const skills = mainRole?.skillMgr?.skillIDs ?? [];
  const equipment = ownedEquipment().filter(
    ({ id, isFitOut }) => isFitOut || (id === RING && pool === DEMONS && level.type === LAVA_SERPENT),
  );
  const fitted = new Set(equipment.map(({ id }) => id));
  const locked = new Set(
    equipment.flatMap(({ id, lv }) =>
      Cfg.EquipLv.filter({ equipId: id })
        .filter((row) => row.lv > lv)
        .map((row) => row.unlockBuff),
    ),
  );

  const teachesStranger = ({ attr, value }: BuffRow): boolean => {
    const taught = value.filter((_, i) => attr[i] === GameatrDefine.addSkill).map(([skill]) => skill);
    return taught.length > 0 && !taught.some((skill) => fitted.has(ModeCfg.Skill.get(skill)?.equipId ?? 0));
  };
  const isOffered = (row: BuffRow): boolean => {
    if (locked.has(row.id)) return false;
    if (isBinding && row.skillId && !row.skillId.some((id) => id === 0 || skills.includes(id))) return false;
    const held = buffs?.get(row.id);
    if (held && (held.isMaxLayer || row.isSelect === 1)) return false;
    return level.type === PREQUEL || !teachesStranger(row);
  };

  const luck = buffs?.getSpecificBuffAttr({ skillID: 0 }).getor(GameatrDefine.buffWeight, 0) ?? 0;
  let better = 0;
  buffs?.use(BETTER_CARDS, true, (buff) => {
    better = buff.cutVo.value[0][0];
  });
  const extraOf = ({ id, rarity }: BuffRow): number => {
    let extra = 0;
    if (isReset && isPay && id !== HEALTH) extra += Manager.vo.switchVo.dragonRefreshBuff[rarity - A] ?? 0;
    if (pool === poolType.NormalBuff && (rarity === A || rarity === S)) extra += luck;
    if (rarity === B || rarity === A || rarity === S) extra += better;
    return extra;
  };

  const cards = ids.flatMap((id, i) => {
    const hasRing = pool === DEMONS && id === DEMON_CARD && fitted.has(RING);
    const row = ModeCfg.Buff.get(hasRing ? DEMON_CARD_WITH_RING : id);
    if (!row || !isOffered(row)) return [];
    const w = weights[i] + extraOf(row);
    return w > 0 ? [{ id: row.id, w }] : [];
  });
  const count = (showNum || CARDS) + (buffs?.get(MORE_CARDS) ? 1 : 0);
  return GameUtil.weightGetList(cards, count).map(({ id }) => ({ id, isAd: 0 }));
}
