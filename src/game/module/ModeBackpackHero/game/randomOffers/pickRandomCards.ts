import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { BuffId, RoleId } from '#game/config/ids';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import type { BuffCard } from '#game/module/fight/buff/cards';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import type { BackpackWorld } from '../BackpackWorld';
import { equipArmor, PassType } from '../definitions';

const { A, B, S } = GameSeting.RarityType;
const RARITIES_WITH_WEIGHT_BONUS: readonly number[] = [B, A, S];
/** Cards that only work if the player has equipped the ring. */
const RING_CARD_IDS = [BuffId.FasterRing, BuffId.RingSavesTwice];

/**
 * Cards that only take effect when the backpack opens again. This never happens in the coin challenge, nor after the last
 * wave.
 */
const CARD_IDS_APPLIED_WHEN_BACKPACK_OPENS = [
  BuffId.LevelUpWhenFull,
  BuffId.SilverForMerges,
  BuffId.SilverInterest,
  BuffId.SellLeftovers,
  BuffId.RandomLevelUp,
  BuffId.LargeCoinBags,
  BuffId.EvenMoreLevelTwoItems,
  BuffId.GlovesSpeedUpBlades,
  BuffId.GlovesSpeedUpBladesMore,
  BuffId.VestStrengthensGuns,
  BuffId.VestStrengthensGunsMore,
];

/**
 * Whether a card has no effect because it only improves armour. In the backpack battle, armour neither fires bullets nor
 * deals damage. Damage cards still improve the ring, because they also increase its healing.
 */
function isUselessArmorCard({ skillId, attr }: BuffRow): boolean {
  const armour = equipArmor.find((equipId) => skillId?.[0] === Cfg.EquipLv.find({ equipId })?.skill[0]);
  if (!armour) return false;
  return attr.includes(Attribute.barrageNum) || (armour !== RoleId.Ring && attr.includes(Attribute.skilldam));
}

/** Returns a function that checks whether a card suits the player's equipment and can still improve the hero. */
function createCardFilter(world: BackpackWorld): (row: BuffRow) => boolean {
  const { mode, passType, packView, mainRole, bronMonsterMgr, batchNum } = world;
  const equippedIds = mode.userEquipPack.equipmentInUse.map(({ id }) => Number(id));
  const skills = new Set([
    ...equippedIds.flatMap((equipId) => Cfg.EquipLv.find({ equipId })?.skill ?? []),
    ...(packView?.propList.arr ?? []).map(({ prorSkillId }) => prorSkillId),
  ]);
  const isBackpackOpenedAgain =
    passType !== PassType.ChallengeCoin && batchNum < (bronMonsterMgr?.allBatch ?? 0);
  const canUpgradeEquipment = packView?.equipment.some(({ nextLv }) => nextLv);
  const hasRing = equippedIds.includes(RoleId.Ring);
  return (row) => {
    const { id, skillId, isSelect } = row;
    if (isUselessArmorCard(row) || (skillId && !skillId.some((skill) => skills.has(skill)))) return false;
    if (!isBackpackOpenedAgain && CARD_IDS_APPLIED_WHEN_BACKPACK_OPENS.includes(id)) return false;
    if (id === BuffId.ImmediateLevelUp && !canUpgradeEquipment) return false;
    if (RING_CARD_IDS.includes(id) && !hasRing) return false;
    const ownedBuff = mainRole?.buffMgr?.get(id);
    return !ownedBuff || (!ownedBuff.isMaxLayer && isSelect !== 1);
  };
}

/** Returns the cards that the player's equipment only unlocks at a higher level. */
const getLockedCardIds = ({ mode }: BackpackWorld): Set<number | undefined> =>
  new Set(
    mode.userEquipPack.equipmentInUse.flatMap(({ id, lv }) =>
      Cfg.EquipLv.filter({ equipId: Number(id) })
        .filter((row) => row.lv > lv)
        .map(({ unlockBuff }) => unlockBuff),
    ),
  );

/**
 * Picks random cards after a level-up. They suit the player's equipment, and the hero can still benefit from them. One
 * of them may require a rewarded ad, because the equipment would normally unlock it at a higher level.
 */
export function pickRandomCards(isAd = false, count = 3): BuffCard[] {
  const game = Game.mgr as BackpackWorld;
  const heroBuffs = game.mainRole?.buffMgr;
  let rarityBonus = 0;
  heroBuffs?.use(BuffId.BetterCards, true, ({ cutVo }) => {
    rarityBonus = cutVo.value[0][0];
  });

  const { adBuffPool, norBuffPool } = game.mode.cardPool!;
  const [ids, weights] = isAd ? adBuffPool : norBuffPool;
  const isSuitable = createCardFilter(game);
  const cards = ids.flatMap((id, i) => {
    const row = ModeCfg.Buff.get(id);
    return row && isSuitable(row) ? { id, row, w: weights[i] } : [];
  });
  const lockedIds = getLockedCardIds(game);
  const candidates = cards
    .filter(({ id, w }) => w > 0 && !lockedIds.has(id))
    .map(({ id, row, w }) => ({
      id,
      w: w + (RARITIES_WITH_WEIGHT_BONUS.includes(row.rarity) ? rarityBonus : 0),
      isBound: !!row.skillId,
    }));

  const cardCount = count + (heroBuffs?.get(BuffId.ExtraCard) ? 1 : 0);
  const picked: BuffCard[] = GameUtil.weightGetList(candidates, cardCount).map(({ id }) => ({ id, isAd: 0 }));
  const replaceFirstCard = (id: number, adPrice: 0 | 1) => {
    picked.shift();
    picked.push({ id, isAd: adPrice });
  };
  const { equipbuff } = Manager.vo.switchVo;
  const [, boundChance, unlockChance] = equipbuff.find(([type]) => type === game.passType) ?? equipbuff[0];

  // Advanced variants in the backpack may unlock a card early.
  const advancedSkills = (game.packView?.propList.arr ?? [])
    .filter(({ isMerge }) => isMerge)
    .map(({ prorSkillId }) => prorSkillId);
  const unlockableCards = cards.filter(
    ({ id, row }) => lockedIds.has(id) && row.skillId?.some((skill) => advancedSkills.includes(skill)),
  );
  if (unlockableCards.length > 0 && GameUtil.weight(unlockChance))
    replaceFirstCard(GameUtil.randomArr(unlockableCards)!.id, 1);

  const equipmentCards = candidates.filter(({ isBound }) => isBound).map(({ id }) => id);
  const isBound = picked.some(({ id, isAd }) => isAd || equipmentCards.includes(id));
  if (!isBound && equipmentCards.length > 0 && GameUtil.weight(boundChance))
    replaceFirstCard(GameUtil.randomArr(equipmentCards)!, 0);
  return picked;
}
