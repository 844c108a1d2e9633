import { log, platform } from '#engine';
import { random } from './random';

/** Progress of a random selection, passed to `beforeEachChoice`. */
export interface SelectionState<T> {
  totalW: number;
  selected: T[];
  seen: Set<unknown>;
}

const getWeight = (entry: object, key: string): number => Number((entry as Record<string, unknown>)[key]);

/** Returns a random entry. Entries with a higher weight are more likely. A scale above 1 favours the first entries. */
function pickRandomByWeight<T extends object>(entries: readonly T[], key: string, scale = 1): T | undefined {
  const total = entries.reduce((sum, entry) => sum + getWeight(entry, key), 0);
  let roll = platform.random() * total;
  for (const entry of entries) {
    const weight = getWeight(entry, key) * scale;
    if (roll < weight) return entry;
    roll -= weight;
  }
  return entries[0];
}

/**
 * Returns a random entry. The probability of each entry is its share of the total weight. A scale above 1 makes the
 * first entries more likely.
 */
export function weightGetValue<T extends object>(
  list: readonly T[] | null | undefined,
  key = 'w',
  scale = 1,
): T | undefined {
  return pickRandomByWeight(list?.filter((entry) => getWeight(entry, key) > 0) ?? [], key, scale);
}

export const arrToWeight = (rows: readonly number[][]): { id: number; w: number }[] =>
  rows.map(([id, w]) => ({ id, w }));

/**
 * Chooses n entries with different ids by weight, and returns them in the order in which they were chosen. The result
 * is shorter if there aren't enough entries. A list with fewer than n entries keeps its order. Before each choice,
 * `beforeEachChoice` is called for every entry and may change its weight.
 */
export function weightGetList<T extends { id: unknown }>(
  list: readonly T[],
  n: number,
  key = 'w',
  beforeEachChoice?: (entry: T, state: SelectionState<T>) => void,
): T[] {
  if (list.length < n) return list.filter((entry) => getWeight(entry, key) > 0);
  const totalW = list.reduce((sum, entry) => sum + getWeight(entry, key), 0);
  const state: SelectionState<T> = { totalW, selected: [], seen: new Set() };
  if (!(totalW > 0)) {
    log.error('权重列表出错:', state, list);
    return [];
  }
  while (state.selected.length < n) {
    if (beforeEachChoice) for (const entry of list) beforeEachChoice(entry, state);
    const availableEntries = list.filter((entry) => !state.seen.has(entry.id) && getWeight(entry, key) > 0);
    const entry = pickRandomByWeight(availableEntries, key);
    if (!entry) break;
    state.selected.push(entry);
    state.seen.add(entry.id);
  }
  return state.selected;
}

/**
 * Chooses n rows by weight. The first element of a row is its id, and the element at `column` is its weight. `val` is a
 * copy of the row.
 */
export const getRandomByWeightInList = <T>(
  rows: readonly (readonly T[])[],
  n = 1,
  column = 1,
): { id: T; w: T; val: T[] }[] =>
  weightGetList(
    rows.map((row) => ({ id: row[0], w: row[column], val: [...row] })),
    n,
  );

/** Chooses up to n different values by weight from a table [values, weights]. Fractional weights are rounded up. */
export function getRandomByWeightInArray(table: readonly (readonly number[])[], n: number): number[] {
  const [values = [], weights = []] = table;
  const entries = values.map((id, i) => ({ id, w: Math.ceil(weights[i] ?? 0) })).filter(({ w }) => w > 0);
  return entries.length === 0 ? [] : weightGetList(entries, Math.min(n, entries.length)).map(({ id }) => id);
}

/** Returns a random index. The weight at each index determines its probability. */
export const getRandomIndex = (weights: readonly number[]): number =>
  pickRandomByWeight(arrToWeight([...weights.entries()]), 'w')?.id ?? -1;

/**
 * Rolls a whole number below the total weight, and looks up the weight at this index. Returns the first index with this
 * weight, or -1 if the rolled number is beyond the end of the list.
 */
export function getRandomIndex2(weights: readonly number[]): number {
  const roll = random(
    0,
    weights.reduce((sum, each) => sum + each, 0),
  );
  return roll < weights.length ? weights.indexOf(weights[roll]) : -1;
}
