import type { TableName } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columnTypes';
import { GAME_MODES, type Mode } from '#game/config/modes';
import { RoleType, UnlockMethod } from '#game/config/RoleUnlockCfg';
import { equipArmor, equipWeapon } from '#game/module/ModeBackpackHero/game/definitions';
import type { tables } from '../../assets/tables';

type RowOf<Name extends TableName> = (typeof tables)[Name][number];

const STARTING_EQUIPMENT_COUNT = 8;
const MIN_FRAGMENTS_TO_UNLOCK_EQUIPMENT = 6;
/** A dragon with at most this many segments can't beat the hero. */
const MAX_SEGMENTS_PER_EASY_DRAGON = 30;
/** Rows with this round number define a boss's parts. */
const ROUND_NUMBER_FOR_BOSS_PARTS = 999;
/** Ids of the items that the guide offers in the backpack battle. */
const TUTORIAL_ITEM_IDS = [21, 41, 161, 10000, 10001, 20001];

function findProblemInWeightedIds([ids, weights]: WeightedIds): string | undefined {
  if (ids.length !== weights.length) return `a pool has ${ids.length} ids but ${weights.length} weights`;
  const repeatedId = ids.find((id, i) => ids.indexOf(id) !== i);
  return repeatedId === undefined ? undefined : `a pool contains ${repeatedId} twice`;
}

const isWeightedIds = (value: unknown): value is WeightedIds =>
  Array.isArray(value) && value.length === 2 && value.every(Array.isArray);

/** Returns the placeholders and markup tags of a text, in order. */
const getPlaceholders = (text: string): string => (text.match(/%[ds]|<[^>]*>/g) ?? []).join(' ');

/**
 * Returns the problem with how a piece of equipment is unlocked, or undefined if there is none. Players must be able to
 * unlock it, but not by chance right at the start. The unlock conditions are defined in `facts/equipment.ts`.
 */
function findUnlockProblem(
  { unlock, Count }: RowOf<'RoleUnlock'>,
  levels: RowOf<'BagModeLv'>[],
): string | undefined {
  if (unlock === UnlockMethod.Chapter && Count === 0) return undefined;
  const column = `${unlock === UnlockMethod.Chapter ? 'chapter' : 'fragments'} in facts/equipment.ts`;
  if (Count < MIN_FRAGMENTS_TO_UNLOCK_EQUIPMENT)
    return `${column} has to be at least ${MIN_FRAGMENTS_TO_UNLOCK_EQUIPMENT}, because the first box already contains several fragments`;
  return unlock === UnlockMethod.Chapter && !levels.some(({ lvid }) => lvid === Count)
    ? `${column} is ${Count}, but there is no such chapter`
    : undefined;
}

type Rule<Row> = (row: Row, rows: Row[], all: typeof tables) => string | undefined;

/** Additional rules for the rows of each table. A rule returns what is wrong with a row, or undefined. */
export const rowRulesByTable: { [Name in TableName]?: Rule<RowOf<Name>> } = {
  BagSkill: ({ bulletId, tartype, skillClass }) =>
    bulletId || tartype === 3 ? undefined : `${skillClass} fires bullets, but the row has no bulletId`,
  BagModeSkillPool: ({ greedEquipBuff: _, ...row }) =>
    Object.values(row).filter(isWeightedIds).map(findProblemInWeightedIds).find(Boolean),
  PoolList: ({ Pool }) => findProblemInWeightedIds(Pool),
  Buff: ({ attr, value }) =>
    attr.length === value.length
      ? undefined
      : `each attribute in attr needs a value at the same position in value, but there are ${attr.length} and ${value.length}`,
  BagShopItem: ({ costType, costVal, dailyBuyCount }) =>
    costType.length === costVal.length && costVal.length === dailyBuyCount.length
      ? undefined
      : 'each type of payment in costType needs a price in costVal and a daily limit in dailyBuyCount',
  dragonPath: ({ dragonLvId }, _rows, { bagMonsterLv }) => {
    const sections = bagMonsterLv.filter(
      ({ lv, round }) => lv === dragonLvId && round !== ROUND_NUMBER_FOR_BOSS_PARTS,
    );
    const dragons = new Set(sections.map(({ round }) => round));
    const isShort = (dragon: number) =>
      sections.filter(({ round }) => round === dragon).length <= MAX_SEGMENTS_PER_EASY_DRAGON;
    return [...dragons].some(isShort) ? 'a dragon has too few segments to beat the hero' : undefined;
  },
  EquipMergeLv: (row, rows) => {
    if (row !== rows[0]) return undefined;
    const missing = TUTORIAL_ITEM_IDS.find((id) => !rows.some((other) => other.id === id));
    return missing ? `the guide offers row ${missing}, which doesn't exist` : undefined;
  },
  BagModeLv: ({ waveReward, gameWinReward }, _rows, { RoleUnlock }) => {
    const items = [
      ...waveReward.flatMap((box) => box.filter((_, i) => i % 2 === 0)),
      ...gameWinReward.map(([item]) => item),
    ];
    const hiddenPiece = RoleUnlock.find(
      ({ id, type, isShow }) => type === RoleType.Equipment && !isShow && items.includes(id),
    );
    return (
      hiddenPiece &&
      `its rewards contain fragments of ${hiddenPiece.id} (${hiddenPiece.roleName}), which is hidden from players`
    );
  },
  RoleUnlock: (row, rows, { BagModeLv }) => {
    const fault = row.type === RoleType.Equipment && findUnlockProblem(row, BagModeLv);
    if (fault) return fault;
    if (
      row.type === RoleType.Equipment &&
      row.isShow &&
      !equipWeapon.includes(row.id) &&
      !equipArmor.includes(row.id)
    )
      return 'ModeBackpackHero/game/definitions.ts lists it neither as a weapon (equipWeapon) nor as armour (equipArmor), so the backpack battle would offer it without counting it as either';
    if (row !== rows[0]) return undefined;
    const startingEquipment = rows.filter(
      (other) =>
        other.type === RoleType.Equipment &&
        other.isShow &&
        other.unlock === UnlockMethod.Chapter &&
        other.Count === 0,
    );
    return startingEquipment.length === STARTING_EQUIPMENT_COUNT
      ? undefined
      : `${startingEquipment.length} pieces of equipment are unlocked at the start instead of ${STARTING_EQUIPMENT_COUNT}: new players wear all of them, and a fight needs each one`;
  },
  MiniGameLv: ({ roleId, type }, _rows, all) => {
    const table = GAME_MODES[type as Mode]?.tableOverrides?.Skill ?? 'BagSkill';
    const skill = all.RoleUnlock.find(({ id }) => id === roleId)?.startSkill;
    return !skill || all[table].some(({ id }) => id === skill)
      ? undefined
      : `its hero ${roleId} would never shoot: his skill ${skill} isn't in ${table}`;
  },
  language: ({ id, ...translations }) => {
    const brokenTranslation = Object.values(translations).find(
      (text) => text && getPlaceholders(text) !== getPlaceholders(id),
    );
    return (
      brokenTranslation && `"${brokenTranslation}" has other placeholders or markup, which the game fills in`
    );
  },
  bagMonsterLv: ({ lv }) =>
    lv === -1 ? 'with lv -1, it would appear in every wave of every level' : undefined,
};
