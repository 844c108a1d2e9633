import type { BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { RoleId } from '#game/config/ids';
import type { M20Prop } from '#game/module/ModeBackpackHero/game/items/M20Prop';
import type { M20Prop_Equip } from '#game/module/ModeBackpackHero/game/items/M20Prop_Equip';
import type { M20_Fight_PackView } from '#game/module/ModeBackpackHero/view/M20_Fight_PackView';

/** A wave is seldom so dense that a shot hits more. */
const MOST_HIT = 4;
/** Of the home, without a thing in the pack. */
const OWN_HP = 100;
/** Seconds in which he expects all hits that matter. */
const WORST = 5;
/** What armour is worth to him against weapons, and a coin bag of level 1 against all that he has. */
const CAUTION = 0.5;
const COINS = 0.04;
/** Cards for this skill are for everybody. */
const ANY_SKILL = 13001;
/** Of a card that brings no damage, for each step of its rarity. */
const OTHER_GIFT = 0.08;

export const sum = <T>(values: readonly T[], worth: (value: T) => number): number =>
  values.reduce((all, value) => all + worth(value), 0);

/** What a thing does to the enemies in a second. */
function strikeOf({ figureData, firstSkill }: M20Prop): number {
  const { barrageNum = 0, isPen = 0 } = firstSkill?.cutVo ?? {};
  return figureData.Atk * barrageNum * Math.min(isPen, MOST_HIT);
}

/** What it takes for the home in the worst seconds of a wave. */
function guardOf({ figureData: { Hp, Def }, maxAllHp }: M20Prop): number {
  return maxAllHp + WORST * (Hp + Def);
}

/**
 * What a thing is worth among all that he has: who strikes hard and has no armour wants armour, and the other way
 * round. A coin bag is worth another refresh.
 */
export function judge(all: readonly M20Prop[]): (item: M20Prop) => number {
  const strike = sum(all, strikeOf) + 1;
  const guard = sum(all, guardOf) + OWN_HP;
  return (item) =>
    item.roleID === RoleId.CoinBag
      ? COINS * item.mergeCfg.lv
      : strikeOf(item) / strike + (CAUTION * guardOf(item)) / guard;
}

/** How often a card's promise holds, or how many times, with a pack like this. */
const PROMISES: Record<string, ((view: M20_Fight_PackView) => number) | undefined> = {
  Buff_M20OnlyEquip: ({ equipment }) =>
    new Set(equipment.filter(({ isWeapon }) => isWeapon).map(({ roleID }) => roleID)).size === 1 ? 1 : 0,
  Buff_FullPack: ({ hasSpace }) => (hasSpace === 0 ? 1 : 0.4),
  Buff_ShieldIncreasesDamage: ({ equipment }) => (equipment.some(({ isArmor }) => isArmor) ? 0.6 : 0),
  Buff_M20EquipNumAtk: ({ equipment }) => equipment.length,
  // He spends it.
  Buff_SilverAddAtk: () => 0,
  Buff_NextSkillAdd: () => 0.5,
  Buff_NextSkill: () => 0.25,
  Buff_OnAllKill: ({ game }) => game.rVo.killNum + 100,
  Buff_AtkAddLayer: () => 10,
  Buff_AtkAddLayerCleanAll: () => 10,
};

/** By how much, as a share of what it does, a card strengthens a weapon that other cards have strengthened. */
function gainOf({ attr: [attribute], value: [[amount]] }: BuffRow, item: M20Prop_Equip): number {
  const held = item.role?.buffMgr?.getAttr(attribute) ?? 0;
  const { barrageNum, isPen } = item.firstSkill!.cutVo;
  switch (attribute) {
    case Attribute.skilldam:
    case Attribute.combo:
      return amount / (1 + held);
    case Attribute.cd:
      return -amount / (1 + held);
    case Attribute.barrageNum:
      return amount / (barrageNum + held);
    case Attribute.penNum:
      return isPen + held < MOST_HIT ? amount / (isPen + held) : 0;
    default:
      return 0;
  }
}

/** What a card brings to all that lies in the pack. */
export function worthOfCard(card: BuffRow, view: M20_Fight_PackView): number {
  const { skillId, className = '', rarity } = card;
  const times = PROMISES[className]?.(view) ?? 1;
  const weapons = view.equipment.filter(({ firstSkill }) => firstSkill);
  return sum(weapons, (item) => {
    const isHelped =
      !skillId || skillId.some((id) => id === ANY_SKILL || item.skillMgr?.skillIDs.includes(id));
    const gain = isHelped ? times * gainOf(card, item) : 0;
    return strikeOf(item) * (gain || (skillId ? 0 : OTHER_GIFT * rarity));
  });
}
