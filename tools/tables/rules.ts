import type { TableName } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columns';
import type { tables } from '../../assets/tables';

type RowOf<Name extends TableName> = (typeof tables)[Name][number];

/** New players wear these eight from the first login; a fight needs all of them. */
const STARTING_EQUIPMENT = 8;

function faultOfPool([ids, weights]: WeightedIds): string | undefined {
  if (ids.length !== weights.length) return `a pool has ${ids.length} ids but ${weights.length} weights`;
  const twice = ids.find((id, i) => ids.indexOf(id) !== i);
  return twice === undefined ? undefined : `a pool holds ${twice} twice`;
}

const isPool = (value: unknown): value is WeightedIds =>
  Array.isArray(value) && value.length === 2 && value.every(Array.isArray);

/** Placeholders and markup of a text, in their order. */
const frameOf = (text: string): string => (text.match(/%[ds]|<[^>]*>/g) ?? []).join(' ');

/** What rows must keep to beyond their references: each rule says what is wrong. */
export const rules: { [Name in TableName]?: (row: RowOf<Name>, rows: RowOf<Name>[]) => string | undefined } =
  {
    BagSkill: ({ bulletId, tartype, skillClass }) =>
      bulletId || tartype === 3 ? undefined : `${skillClass} fires without a bulletId`,
    BagModeSkillPool: ({ greedEquipBuff: _, ...row }) =>
      Object.values(row).filter(isPool).map(faultOfPool).find(Boolean),
    PoolList: ({ Pool }) => faultOfPool(Pool),
    Buff: ({ attr, value }) =>
      attr.length === value.length ? undefined : 'attr and value are not equally long',
    BagShopItem: ({ costType, costVal, dailyBuyCount }) =>
      costType.length === costVal.length && costVal.length === dailyBuyCount.length
        ? undefined
        : 'payments, prices and limits are not equally long',
    RoleUnlock: (row, rows) => {
      if (row !== rows[0]) return undefined;
      const first = rows.filter(
        (each) => each.type === 1 && each.isShow && each.unlock === 1 && each.Count === 0,
      );
      return first.length === STARTING_EQUIPMENT
        ? undefined
        : `${first.length} pieces of equipment are open at the start, not ${STARTING_EQUIPMENT}`;
    },
    language: ({ id, ...translations }) => {
      const odd = Object.values(translations).find((text) => text && frameOf(text) !== frameOf(id));
      return odd && `"${odd}" has other placeholders or markup`;
    },
    bagMonsterLv: ({ lv }) => (lv === -1 ? 'would join every wave of every level' : undefined),
  };
