import type { EquipLvRow } from '#game/config/EquipLvCfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { GameSeting } from '#game/GameSeting';
import { equipArmor } from '../kinds';
import type { M20Prop_Equip } from './M20Prop_Equip';

const FIGHTING = ['atk', 'hp', 'atkArea', 'crit'] as const;
const SUPPORT = ['armor', 'armorRate', 'heal', 'healRate', 'sliverCoin'] as const;
/** These stay fractions. */
const RATES: readonly string[] = ['armorRate', 'healRate'];

export type FightingStats = Record<(typeof FIGHTING)[number], number>;
/** What equipment gives beside fighting. */
export type SupportStats = Record<(typeof SUPPORT)[number], number>;

type Columns = Partial<Record<string, unknown>>;
const at = (row: Columns, column: string): number => Number(row[column] ?? 0);

/** What a merge level makes of the figures of the lobby's level. */
export function getPropertyCfg(
  level: Readonly<EquipLvRow> | undefined,
  merge: Readonly<EquipMergeLvRow>,
): { property: FightingStats; extraProperty: SupportStats } {
  const base = { atkArea: 1, ...level } as Columns;
  const factors = merge as unknown as Columns;
  const property = {} as FightingStats;
  for (const stat of FIGHTING) {
    const isRaised = factors[stat] !== undefined;
    property[stat] = isRaised ? Math.ceil(at(base, stat) * (at(factors, stat) || 1)) : at(base, stat);
  }
  // In the chapters armour also strikes.
  if (equipArmor.includes(merge.equipId)) property.atk = 0;
  const extraProperty = {} as SupportStats;
  for (const stat of SUPPORT) {
    const value = at(base, stat) * (at(factors, stat) || 1);
    extraProperty[stat] = RATES.includes(stat) ? value : Math.ceil(value);
  }
  return { property, extraProperty };
}

const fixed = (value = 0, digits = 2): string => String(Number(value.toFixed(digits)));

/** How the info of a piece words an attribute; `value` is what the table says. */
const WORDS: Partial<Record<GameatrDefine, (item: M20Prop_Equip, value: number) => string>> = {
  [GameatrDefine.targetequip]: ({ firstSkill }, value) =>
    GameSeting.getSelectVal(firstSkill?.skillCfg.tartype ?? value)?.name ?? '',
  [GameatrDefine.cdequip]: ({ firstSkill }) => `${fixed(firstSkill?.cutVo.cd)}s`,
  [GameatrDefine.atkequip]: ({ firstSkill, property }) =>
    fixed(firstSkill && property!.cut.atk * firstSkill.cutVo.dam),
  [GameatrDefine.hpequip]: ({ maxAllHp }) => fixed(maxAllHp),
  [GameatrDefine.rangeequip]: ({ firstSkill }) => fixed(firstSkill?.dis, 0),
  [GameatrDefine.healequip]: ({ extraProperty }) => fixed(extraProperty.heal),
  [GameatrDefine.shieldequip]: ({ extraProperty }) => fixed(extraProperty.armor),
  [GameatrDefine.silvercoinequip]: ({ extraProperty }) => fixed(extraProperty.sliverCoin),
  [GameatrDefine.healeratequip]: ({ extraProperty }) => `${Math.round(100 * extraProperty.healRate)}%`,
};

export const wordsFor = (item: M20Prop_Equip, attribute: GameatrDefine, value: number): string =>
  WORDS[attribute]?.(item, value) ?? String(value);
