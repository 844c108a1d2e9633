import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { BuffId, RoleId } from '#game/config/ids';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import type { BuffCard } from '#game/module/fight/buff/cards';
import { ModeCfg } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import type { BackpackWorld } from '../BackpackWorld';
import { equipArmor, PassType } from '../definitions';

const { A, B, S } = GameSeting.RarityType;
const RARITIES_WITH_WEIGHT_BONUS: readonly number[] = [B, A, S];
/** Cards that only work if the player has equipped the ring. */
const RING_CARD_IDS = [BuffId.FasterRing, BuffId.RingSavesTwice];

/** Cards that only take effect when the backpack opens again, which never happens in the coin challenge. */
const CARD_IDS_APPLIED_WHEN_BACKPACK_OPENS = [
  BuffId.LevelUpWhenFull,
  BuffId.SilverForMerges,
  BuffId.SilverInterest,
  BuffId.SellLeftovers,
  BuffId.RandomLevelUp,
  BuffId.LargeCoinBags,
  BuffId.EvenMoreLevelTwoItems,
];

/**
 * Whether a card has no effect because it only improves armour. In the backpack battle, armour fires no bullets, and
 * the ring is the only armour that deals damage.
 */
function isUselessArmorCard({ skillId, attr }: BuffRow): boolean {
  const armour = equipArmor.find((equipId) => skillId?.[0] === Cfg.EquipLv.find({ equipId })?.skill[0]);
  if (!armour) return false;
  return attr.includes(Attribute.barrageNum) || (armour !== RoleId.Ring && attr.includes(Attribute.skilldam));
}

/**
 * Picks random cards after a level-up. They suit the player's equipment, and the hero can still benefit from them. One
 * of them may require a rewarded ad, because the equipment would normally unlock it at a higher level.
 */
export function pickRandomCards(game: BackpackWorld, isAd = false, count = 3): BuffCard[] {
  const { mode, passType, packView } = game;
  const heroBuffs = game.mainRole?.buffMgr;
  const equipped = mode.userEquipPack.equipmentInUse.map(({ id, lv }) => ({ equipId: Number(id), lv }));
  const placed = packView?.propList.arr ?? [];
  const skills = new Set([
    ...equipped.flatMap(({ equipId }) => Cfg.EquipLv.find({ equipId })?.skill ?? []),
    ...placed.map(({ prorSkillId }) => prorSkillId),
  ]);
  const lockedBuffs = new Set(
    equipped.flatMap(({ equipId, lv }) =>
      Cfg.EquipLv.filter({ equipId })
        .filter((row) => row.lv > lv)
        .map(({ unlockBuff }) => unlockBuff),
    ),
  );
  const advancedSkills = new Set(
    placed.filter(({ isMerge }) => isMerge).map(({ prorSkillId }) => prorSkillId),
  );
  const hasRing = equipped.some(({ equipId }) => equipId === RoleId.Ring);

  const isOffered = (row: BuffRow): boolean => {
    const { id, skillId, isSelect } = row;
    if (isUselessArmorCard(row) || (skillId && !skillId.some((skill) => skills.has(skill)))) return false;
    if (passType === PassType.ChallengeCoin && CARD_IDS_APPLIED_WHEN_BACKPACK_OPENS.includes(id))
      return false;
    if (RING_CARD_IDS.includes(id) && !hasRing) return false;
    const ownedBuff = heroBuffs?.get(id);
    return !ownedBuff || (!ownedBuff.isMaxLayer && isSelect !== 1);
  };

  let rarityBonus = 0;
  heroBuffs?.use(BuffId.BetterCards, true, ({ cutVo }) => {
    rarityBonus = cutVo.value[0][0];
  });
  const { adBuffPool, norBuffPool } = mode.cardPool!;
  const [ids, weights] = isAd ? adBuffPool : norBuffPool;
  const candidates: { id: number; w: number; isBound: boolean }[] = [];
  const unlockableCards: number[] = [];
  ids.forEach((id, i) => {
    const row = ModeCfg.Buff.get(id);
    if (!row || !isOffered(row)) return;
    if (lockedBuffs.has(id)) {
      if (row.skillId?.some((skill) => advancedSkills.has(skill))) unlockableCards.push(id);
      return;
    }
    const w = weights[i];
    if (w <= 0) return;
    candidates.push({
      id,
      w: w + (RARITIES_WITH_WEIGHT_BONUS.includes(row.rarity) ? rarityBonus : 0),
      isBound: !!row.skillId,
    });
  });

  const cardCount = count + (heroBuffs?.get(BuffId.ExtraCard) ? 1 : 0);
  const picked: BuffCard[] = GameUtil.weightGetList(candidates, cardCount).map(({ id }) => ({ id, isAd: 0 }));
  const { equipbuff } = Manager.vo.switchVo;
  const [, boundChance, unlockChance] = equipbuff.find(([type]) => type === passType) ?? equipbuff[0];
  const addCard = (id: number, adPrice: 0 | 1) => {
    picked.shift();
    picked.push({ id, isAd: adPrice });
  };
  if (unlockableCards.length > 0 && GameUtil.weight(unlockChance))
    addCard(GameUtil.randomArr(unlockableCards)!, 1);
  const equipmentCards = candidates.filter(({ isBound }) => isBound).map(({ id }) => id);
  const isBound = picked.some(({ id, isAd }) => isAd || equipmentCards.includes(id));
  if (!isBound && equipmentCards.length > 0 && GameUtil.weight(boundChance))
    addCard(GameUtil.randomArr(equipmentCards)!, 0);
  return picked;
}
