import type { EquipLvRow } from '#game/config/EquipLvCfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { GameSeting } from '#game/GameSeting';
import { equipArmor } from '../definitions';
import type { M20Prop_Equip } from './M20Prop_Equip';

const COMBAT_STAT_NAMES = ['atk', 'hp', 'atkArea', 'crit'] as const;
const SUPPORT_STAT_NAMES = ['armor', 'armorRate', 'heal', 'healRate', 'sliverCoin'] as const;
/** Stats that are fractions, and therefore aren't rounded up. */
const FRACTIONAL_STAT_NAMES: readonly string[] = ['armorRate', 'healRate'];

export type FightingStats = Record<(typeof COMBAT_STAT_NAMES)[number], number>;
/** Equipment stats that aren't related to attacks. */
export type SupportStats = Record<(typeof SUPPORT_STAT_NAMES)[number], number>;

/**
 * Returns the stats of a piece of equipment: the values for its lobby level, multiplied by the factors for its merge
 * level.
 */
export function getPropertyCfg(
  level: Readonly<EquipLvRow> | undefined,
  merge: Readonly<EquipMergeLvRow>,
): { property: FightingStats; extraProperty: SupportStats } {
  const base: Partial<FightingStats & SupportStats> = { atkArea: 1, ...level };
  const factors: Partial<FightingStats & SupportStats> = merge;
  const multiply = (stat: keyof (FightingStats & SupportStats)) => (base[stat] ?? 0) * (factors[stat] || 1);
  const property = {} as FightingStats;
  for (const stat of COMBAT_STAT_NAMES) {
    property[stat] = factors[stat] === undefined ? multiply(stat) : Math.ceil(multiply(stat));
  }
  // Armour only attacks in the main fight mode, not in the backpack battle.
  if (equipArmor.includes(merge.equipId)) property.atk = 0;
  const extraProperty = {} as SupportStats;
  for (const stat of SUPPORT_STAT_NAMES) {
    extraProperty[stat] = FRACTIONAL_STAT_NAMES.includes(stat) ? multiply(stat) : Math.ceil(multiply(stat));
  }
  return { property, extraProperty };
}

const formatNumber = (value = 0, digits = 2): string => String(Number(value.toFixed(digits)));

/** Functions that format attribute values for the equipment details. `value` is the number in the table. */
const ATTRIBUTE_FORMATTERS: Partial<Record<GameatrDefine, (item: M20Prop_Equip, value: number) => string>> = {
  [GameatrDefine.targetequip]: ({ firstSkill }, value) =>
    GameSeting.getSelectVal(firstSkill?.skillCfg.tartype ?? value)?.name ?? '',
  [GameatrDefine.cdequip]: ({ firstSkill }) => `${formatNumber(firstSkill?.cutVo.cd)}s`,
  [GameatrDefine.atkequip]: ({ firstSkill, property }) =>
    formatNumber(firstSkill && property!.cut.atk * firstSkill.cutVo.dam),
  [GameatrDefine.hpequip]: ({ maxAllHp }) => formatNumber(maxAllHp),
  [GameatrDefine.rangeequip]: ({ firstSkill }) => formatNumber(firstSkill?.dis, 0),
  [GameatrDefine.healequip]: ({ extraProperty }) => formatNumber(extraProperty.heal),
  [GameatrDefine.shieldequip]: ({ extraProperty }) => formatNumber(extraProperty.armor),
  [GameatrDefine.silvercoinequip]: ({ extraProperty }) => formatNumber(extraProperty.sliverCoin),
  [GameatrDefine.healeratequip]: ({ extraProperty }) => `${Math.round(100 * extraProperty.healRate)}%`,
};

export const formatAttributeValue = (item: M20Prop_Equip, attribute: GameatrDefine, value: number): string =>
  ATTRIBUTE_FORMATTERS[attribute]?.(item, value) ?? String(value);
