import { host, log } from '#engine';
import { random } from './draws';

/** An entry with an id and the weight of it. */
export interface Weighted {
  id: number | string;
  w: number;
}

/** What a hook sees while entries are being drawn. */
export interface DrawState<T> {
  totalW: number;
  selected: T[];
  seen: Set<unknown>;
}

const weightOf = (entry: object, key: string): number => Number((entry as Record<string, unknown>)[key]);

/** The entry at which the running sum of the weights passes the draw. */
function pick<T extends object>(entries: readonly T[], key: string, scale = 1): T | undefined {
  const total = entries.reduce((sum, entry) => sum + weightOf(entry, key), 0);
  let draw = host.random() * total;
  for (const entry of entries) {
    const share = weightOf(entry, key) * scale;
    if (draw < share) return entry;
    draw -= share;
  }
  return entries[0];
}

/** One entry, as often as its share of all weights says. A scale above 1 favours the first entries. */
export function weightGetValue<T extends object>(
  list: readonly T[] | null | undefined,
  key = 'w',
  scale = 1,
): T | undefined {
  return pick(list?.filter((entry) => weightOf(entry, key) > 0) ?? [], key, scale);
}

export const arrToWeight = (rows: readonly number[][]): { id: number; w: number }[] =>
  rows.map(([id, w]) => ({ id: id!, w: w! }));

/**
 * n entries with different ids, in the order in which they were drawn by weight; fewer when there are fewer. The hook
 * sees every entry before it is drawn and may change its weight.
 */
export function weightGetList<T extends { id: unknown }>(
  list: readonly T[],
  n: number,
  key = 'w',
  hook?: (entry: T, state: DrawState<T>) => void,
): T[] {
  if (list.length < n) return list.filter((entry) => weightOf(entry, key) > 0);
  const totalW = list.reduce((sum, entry) => sum + weightOf(entry, key), 0);
  const state: DrawState<T> = { totalW, selected: [], seen: new Set() };
  if (!(totalW > 0)) {
    log.error('权重列表出错:', state, list);
    return [];
  }
  while (state.selected.length < n) {
    if (hook) for (const entry of list) hook(entry, state);
    const open = list.filter((entry) => !state.seen.has(entry.id) && weightOf(entry, key) > 0);
    const entry = pick(open, key);
    if (!entry) break;
    state.selected.push(entry);
    state.seen.add(entry.id);
  }
  return state.selected;
}

/** The same for rows that begin with an id and hold their weight in one column; `val` is a copy of the row. */
export const getRandomByWeightInList = <T>(
  rows: readonly (readonly T[])[],
  n = 1,
  column = 1,
): { id: T; w: T; val: T[] }[] =>
  weightGetList(
    rows.map((row) => ({ id: row[0], w: row[column], val: [...row] })),
    n,
  );

/** Up to n different values of [values, weights], drawn by weight; a part of one counts as a whole. */
export function getRandomByWeightInArray(table: readonly (readonly number[])[], n: number): number[] {
  const [values = [], weights = []] = table;
  const entries = values.map((id, i) => ({ id, w: Math.ceil(weights[i] ?? 0) })).filter(({ w }) => w > 0);
  return entries.length === 0 ? [] : weightGetList(entries, Math.min(n, entries.length)).map(({ id }) => id);
}

/** A position, as often as the weight there says. */
export const getRandomIndex = (weights: readonly number[]): number =>
  pick(arrToWeight([...weights.entries()]), 'w')?.id ?? -1;

/** The first position that holds the same as a drawn one; -1 when the draw lies beyond the list. */
export function getRandomIndex2(weights: readonly number[]): number {
  const draw = random(
    0,
    weights.reduce((sum, each) => sum + each, 0),
  );
  return draw < weights.length ? weights.indexOf(weights[draw]) : -1;
}
