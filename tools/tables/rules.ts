import type { TableName } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columns';
import { MODES, type Mode } from '#game/config/modes';
import { RoleKind, UnlockBy } from '#game/config/RoleUnlockCfg';
import { equipArmor, equipWeapon } from '#game/module/ModeBackpackHero/game/kinds';
import type { tables } from '../../assets/tables';

type RowOf<Name extends TableName> = (typeof tables)[Name][number];

const STARTING_EQUIPMENT = 8;
const LEAST_FRAGMENTS = 6;
/** A dragon can beat the hero when this many sections have come, not before. */
const HARMLESS_SECTIONS = 30;
/** Rows of this number are a boss's parts. */
const BOSS_ROUND = 999;
/** What the guide deals in the backpack. */
const GUIDE_EQUIPMENT = [21, 41, 161, 10000, 10001, 20001];

function faultOfPool([ids, weights]: WeightedIds): string | undefined {
  if (ids.length !== weights.length) return `a pool has ${ids.length} ids but ${weights.length} weights`;
  const twice = ids.find((id, i) => ids.indexOf(id) !== i);
  return twice === undefined ? undefined : `a pool holds ${twice} twice`;
}

const isPool = (value: unknown): value is WeightedIds =>
  Array.isArray(value) && value.length === 2 && value.every(Array.isArray);

/** Placeholders and markup of a text, in their order. */
const frameOf = (text: string): string => (text.match(/%[ds]|<[^>]*>/g) ?? []).join(' ');

/** Whether a player can come by the piece, and not by chance at once: `facts/equipment.ts` says how. */
function faultOfUnlock(
  { unlock, Count }: RowOf<'RoleUnlock'>,
  levels: RowOf<'BagModeLv'>[],
): string | undefined {
  if (unlock === UnlockBy.Chapter && Count === 0) return undefined;
  const column = `${unlock === UnlockBy.Chapter ? 'chapter' : 'fragments'} in facts/equipment.ts`;
  if (Count < LEAST_FRAGMENTS)
    return `${column} has to be ${LEAST_FRAGMENTS} or more: so many fragments bring the piece, and the first box gives a handful`;
  return unlock === UnlockBy.Chapter && !levels.some(({ lvid }) => lvid === Count)
    ? `${column} names ${Count}, which isn't there`
    : undefined;
}

type Rule<Row> = (row: Row, rows: Row[], all: typeof tables) => string | undefined;

/** What rows must keep to beyond their references: each rule says what is wrong. */
export const rules: { [Name in TableName]?: Rule<RowOf<Name>> } = {
  BagSkill: ({ bulletId, tartype, skillClass }) =>
    bulletId || tartype === 3 ? undefined : `${skillClass} fires without a bulletId`,
  BagModeSkillPool: ({ greedEquipBuff: _, ...row }) =>
    Object.values(row).filter(isPool).map(faultOfPool).find(Boolean),
  PoolList: ({ Pool }) => faultOfPool(Pool),
  Buff: ({ attr, value }) =>
    attr.length === value.length
      ? undefined
      : `each attribute takes the value at its place, but there are ${attr.length} and ${value.length}`,
  BagShopItem: ({ costType, costVal, dailyBuyCount }) =>
    costType.length === costVal.length && costVal.length === dailyBuyCount.length
      ? undefined
      : 'each way to pay (costType) needs its price (costVal) and its limit a day (dailyBuyCount)',
  dragonPath: ({ dragonLvId }, _rows, { bagMonsterLv }) => {
    const sections = bagMonsterLv.filter(({ lv, round }) => lv === dragonLvId && round !== BOSS_ROUND);
    const dragons = new Set(sections.map(({ round }) => round));
    const isShort = (dragon: number) =>
      sections.filter(({ round }) => round === dragon).length <= HARMLESS_SECTIONS;
    return [...dragons].some(isShort) ? 'a dragon has so few rows that it can beat nobody' : undefined;
  },
  EquipMergeLv: (row, rows) => {
    if (row !== rows[0]) return undefined;
    const missing = GUIDE_EQUIPMENT.find((id) => !rows.some((each) => each.id === id));
    return missing ? `there is no row ${missing}, which the guide deals` : undefined;
  },
  BagModeLv: ({ waveReward, gameWinReward }, _rows, { RoleUnlock }) => {
    const items = [
      ...waveReward.flatMap((box) => box.filter((_, i) => i % 2 === 0)),
      ...gameWinReward.map(([item]) => item),
    ];
    const hidden = RoleUnlock.find(
      ({ id, type, isShow }) => type === RoleKind.Equipment && !isShow && items.includes(id),
    );
    return hidden && `it pays fragments of ${hidden.id} (${hidden.roleName}), which no player ever sees`;
  },
  RoleUnlock: (row, rows, { BagModeLv }) => {
    const fault = row.type === RoleKind.Equipment && faultOfUnlock(row, BagModeLv);
    if (fault) return fault;
    if (
      row.type === RoleKind.Equipment &&
      row.isShow &&
      !equipWeapon.includes(row.id) &&
      !equipArmor.includes(row.id)
    )
      return 'ModeBackpackHero/game/kinds.ts says neither that it is a weapon (equipWeapon) nor armour (equipArmor): the backpack battle would deal it, but not count it as either';
    if (row !== rows[0]) return undefined;
    const first = rows.filter(
      (each) =>
        each.type === RoleKind.Equipment &&
        each.isShow &&
        each.unlock === UnlockBy.Chapter &&
        each.Count === 0,
    );
    return first.length === STARTING_EQUIPMENT
      ? undefined
      : `${first.length} pieces of equipment are open at the start, not ${STARTING_EQUIPMENT}: new players wear them all, and a fight needs each`;
  },
  MiniGameLv: ({ roleId, type }, _rows, all) => {
    const table = MODES[type as Mode]?.tables?.Skill ?? 'BagSkill';
    const skill = all.RoleUnlock.find(({ id }) => id === roleId)?.startSkill;
    return !skill || all[table].some(({ id }) => id === skill)
      ? undefined
      : `its hero ${roleId} would never shoot: his skill ${skill} isn't in ${table}`;
  },
  language: ({ id, ...translations }) => {
    const odd = Object.values(translations).find((text) => text && frameOf(text) !== frameOf(id));
    return odd && `"${odd}" has other placeholders or markup, which the game fills in`;
  },
  bagMonsterLv: ({ lv }) => (lv === -1 ? 'with lv -1 it would join every wave of every level' : undefined),
};
