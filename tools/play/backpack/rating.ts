import type { BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { RoleId } from '#game/config/ids';
import type { M20Prop } from '#game/module/ModeBackpackHero/game/items/M20Prop';
import type { M20Prop_Equip } from '#game/module/ModeBackpackHero/game/items/M20Prop_Equip';
import type { M20_Fight_PackView } from '#game/module/ModeBackpackHero/view/M20_Fight_PackView';
import { sumBy } from '../results';

/** Maximum number of enemies that a bullet is expected to hit, because waves are seldom denser. */
const MAX_EXPECTED_HITS_PER_BULLET = 4;
/** Health of the home, which the player defends, when the backpack is empty. */
const HP_WITH_EMPTY_BACKPACK = 100;
/** Duration in seconds of the most dangerous part of a wave, which decides whether the player survives. */
const HARDEST_WAVE_PART_SECONDS = 5;
/** How much the player values armour compared with weapons. */
const ARMOR_TO_WEAPON_VALUE_RATIO = 0.5;
/** How much the player values a coin bag of level 1 compared with everything in the backpack. */
const COIN_BAG_VALUE_PER_LEVEL = 0.04;
/** Id that stands for the skills of all items. Cards with this id strengthen every item. */
const SKILL_ID_MEANING_ALL_ITEMS = 13001;
/** Assumed gain from a card that doesn't directly increase the damage, for each level of its rarity. */
const CARD_VALUE_PER_RARITY_LEVEL = 0.08;

/** Returns the damage that an item deals per second. */
function estimateAttackDamage({ figureData, firstSkill }: M20Prop): number {
  const { barrageNum = 0, isPen = 0 } = firstSkill?.cutVo ?? {};
  return figureData.Atk * barrageNum * Math.min(isPen, MAX_EXPECTED_HITS_PER_BULLET);
}

/** Returns how much damage to the home an item absorbs in the most dangerous seconds of a wave. */
function getAbsorbableDamage({ figureData: { Hp, Def }, maxAllHp }: M20Prop): number {
  return maxAllHp + HARDEST_WAVE_PART_SECONDS * (Hp + Def);
}

/**
 * Returns a function that rates items, depending on everything in the backpack. Players with high damage but little
 * armour value armour more, and vice versa. The value of a coin bag only depends on its level, because its coins only
 * pay for new offers.
 */
export function createItemRater(items: readonly M20Prop[]): (item: M20Prop) => number {
  const damage = sumBy(items, estimateAttackDamage) + 1;
  const protection = sumBy(items, getAbsorbableDamage) + HP_WITH_EMPTY_BACKPACK;
  return (item) =>
    item.roleID === RoleId.CoinBag
      ? COIN_BAG_VALUE_PER_LEVEL * item.mergeCfg.lv
      : estimateAttackDamage(item) / damage +
        (ARMOR_TO_WEAPON_VALUE_RATIO * getAbsorbableDamage(item)) / protection;
}

/**
 * Cards that only have an effect under a condition, by class name. The functions return how likely the condition is to
 * be met with the given backpack, or how many times the effect applies.
 */
const usefulnessFunctionByBuffClass: Record<string, ((view: M20_Fight_PackView) => number) | undefined> = {
  Buff_M20OnlyEquip: ({ equipment }) =>
    new Set(equipment.filter(({ isWeapon }) => isWeapon).map(({ roleID }) => roleID)).size === 1 ? 1 : 0,
  Buff_FullPack: ({ hasSpace }) => (hasSpace === 0 ? 1 : 0.4),
  Buff_ShieldIncreasesDamage: ({ equipment }) => (equipment.some(({ isArmor }) => isArmor) ? 0.6 : 0),
  Buff_M20EquipNumAtk: ({ equipment }) => equipment.length,
  // This effect increases with the player's unspent silver, but the simulated player spends all of it.
  Buff_SilverAddAtk: () => 0,
  Buff_NextSkillAdd: () => 0.5,
  Buff_NextSkill: () => 0.25,
  Buff_OnAllKill: ({ game }) => game.rVo.killNum + 100,
  Buff_AtkAddLayer: () => 10,
  Buff_AtkAddLayerCleanAll: () => 10,
};

/**
 * Returns the fraction by which a card increases the damage of a weapon, considering the cards that already strengthen
 * it.
 */
function getDamageGain({ attr: [attribute], value: [[amount]] }: BuffRow, item: M20Prop_Equip): number {
  const currentBonus = item.role?.buffMgr?.getAttr(attribute) ?? 0;
  const { barrageNum, isPen } = item.firstSkill!.cutVo;
  switch (attribute) {
    case Attribute.skilldam:
    case Attribute.combo:
      return amount / (1 + currentBonus);
    case Attribute.cd:
      return -amount / (1 + currentBonus);
    case Attribute.barrageNum:
      return amount / (barrageNum + currentBonus);
    case Attribute.penNum:
      return isPen + currentBonus < MAX_EXPECTED_HITS_PER_BULLET ? amount / (isPen + currentBonus) : 0;
    default:
      return 0;
  }
}

/** Returns how much a card is worth for all weapons in the pack. */
export function rateCard(card: BuffRow, view: M20_Fight_PackView): number {
  const { skillId, className = '', rarity } = card;
  const effectFactor = usefulnessFunctionByBuffClass[className]?.(view) ?? 1;
  const weapons = view.equipment.filter(({ firstSkill }) => firstSkill);
  return sumBy(weapons, (item) => {
    const isStrengthened =
      !skillId ||
      skillId.some((id) => id === SKILL_ID_MEANING_ALL_ITEMS || item.skillMgr?.skillIDs.includes(id));
    const gain = isStrengthened ? effectFactor * getDamageGain(card, item) : 0;
    return estimateAttackDamage(item) * (gain || (skillId ? 0 : CARD_VALUE_PER_RARITY_LEVEL * rarity));
  });
}
