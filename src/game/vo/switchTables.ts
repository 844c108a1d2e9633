import { CHALLENGE_LEVEL_ID } from '#game/config/bagMonsterLvCfg';

/**
 * Repeats the rows for each level. The columns of the result are [level, last wave before the range, last wave of the
 * range, …].
 */
const repeatWavesForLevels = (levels: number[], waves: number[][]): number[][] =>
  levels.flatMap((level) => waves.map((wave) => [level, ...wave]));

const range = (from: number, to: number): number[] =>
  Array.from({ length: to - from + 1 }, (_, i) => from + i);

const GRID_PIECE_WEIGHTS_IN_EARLY_WAVES = [
  [0, 3, 45, 20, 0],
  [3, 6, 35, 10, 10],
  [6, 10, 10, 5, 10],
];
const GRID_PIECE_WEIGHTS_IN_LATE_WAVES = [
  [10, 15, 5, 5, 12],
  [15, 20, 5, 5, 10],
];

/**
 * Returns the additional weights of grid pieces, which enlarge the backpack: [level, last wave before the range, last
 * wave of the range, then one weight for each size of grid piece].
 */
export const createGridPieceWeightsByWave = (): number[][] => [
  ...repeatWavesForLevels([1, 2], GRID_PIECE_WEIGHTS_IN_EARLY_WAVES),
  ...repeatWavesForLevels(range(3, 16), [
    ...GRID_PIECE_WEIGHTS_IN_EARLY_WAVES,
    ...GRID_PIECE_WEIGHTS_IN_LATE_WAVES,
  ]),
  ...repeatWavesForLevels([CHALLENGE_LEVEL_ID], GRID_PIECE_WEIGHTS_IN_EARLY_WAVES),
];

const GEM_WEIGHTS_IN_EARLY_WAVES = [
  [0, 3, 5, 5],
  [3, 6, 10, 15],
  [6, 10, 15, 20],
];
const GEM_WEIGHTS_IN_LATE_WAVES = [
  [10, 15, 20, 25],
  [15, 20, 15, 20],
];

/**
 * Returns the additional weights of gems when items are offered: [level, last wave before the range, last wave of the
 * range, weight for rarity 3, weight for rarity 4].
 */
export const createGemWeightsByWave = (): number[][] => [
  ...repeatWavesForLevels([1, 2], GEM_WEIGHTS_IN_EARLY_WAVES),
  ...repeatWavesForLevels([3], [...GEM_WEIGHTS_IN_EARLY_WAVES, ...GEM_WEIGHTS_IN_LATE_WAVES]),
  ...repeatWavesForLevels([CHALLENGE_LEVEL_ID], GEM_WEIGHTS_IN_EARLY_WAVES),
];

/**
 * Returns the tester version of `dragonCrzay`, with higher chances that a dragon becomes enraged: [first segment, first
 * segment after the range, chance, dragon id].
 */
export const createRageChancesForTesters = (): number[][] => [
  ...range(0, 12).map((i) => [5 * i, 5 * i + 5, (10 + 2 * i) / 100, -1]),
  [65, 70, 0.4, -1],
  [70, 100, 0.45, -1],
  [100, 999, 0.65, -1],
];

/** Returns possible numbers of fragments: [numbers], [weights]. The numbers begin with 2 and increase by `step`. */
export const createFragmentCountsWithWeights = (step: number, weights: number[]): number[][] => [
  weights.map((_, i) => 2 + step * i),
  weights,
];
