/** One group of wave rows for each level: [level, after wave, up to wave, …]. */
const byLevel = (levels: number[], waves: number[][]): number[][] =>
  levels.flatMap((level) => waves.map((wave) => [level, ...wave]));

const range = (from: number, to: number): number[] =>
  Array.from({ length: to - from + 1 }, (_, i) => from + i);

/** Stands for all levels that have no rows of their own. */
const OTHER_LEVELS = 9999;

const EARLY_GRIDS = [
  [0, 3, 45, 20, 0],
  [3, 6, 35, 10, 10],
  [6, 10, 10, 5, 10],
];
const LATE_GRIDS = [
  [10, 15, 5, 5, 12],
  [15, 20, 5, 5, 10],
];

/** Bonuses on grid offers by size: one or two cells first, then larger ones. */
export const gridBonuses = (): number[][] => [
  ...byLevel([1, 2], EARLY_GRIDS),
  ...byLevel(range(3, 16), [...EARLY_GRIDS, ...LATE_GRIDS]),
  ...byLevel([OTHER_LEVELS], EARLY_GRIDS),
];

const EARLY_GEMS = [
  [0, 3, 5, 5],
  [3, 6, 10, 15],
  [6, 10, 15, 20],
];
const LATE_GEMS = [
  [10, 15, 20, 25],
  [15, 20, 15, 20],
];

/** Bonuses on gems of rarity 3 and 4. */
export const gemBonuses = (): number[][] => [
  ...byLevel([1, 2], EARLY_GEMS),
  ...byLevel([3], [...EARLY_GEMS, ...LATE_GEMS]),
  ...byLevel([OTHER_LEVELS], EARLY_GEMS),
];

/** A dragon rages more and more often for testers: [from, before section, chance, any dragon]. */
export const testerRages = (): number[][] => [
  ...range(0, 12).map((i) => [5 * i, 5 * i + 5, (10 + 2 * i) / 100, -1]),
  [65, 70, 0.4, -1],
  [70, 100, 0.45, -1],
  [100, 999, 0.65, -1],
];

/** Amounts in equal steps, beside the weight of each. */
export const weightedSteps = (step: number, weights: number[]): number[][] => [
  weights.map((_, i) => 2 + step * i),
  weights,
];
