export const sum = (values: readonly number[]): number => values.reduce((total, value) => total + value, 0);

export const sumBy = <T>(values: readonly T[], getValue: (value: T) => number): number =>
  sum(values.map(getValue));

export const mean = (values: readonly number[]): number => sum(values) / values.length;

export const countWins = (outcomes: readonly { isWon: boolean }[]): number =>
  outcomes.filter(({ isWon }) => isWon).length;

export const getWinRate = (outcomes: readonly { isWon: boolean }[]): number =>
  countWins(outcomes) / outcomes.length;

/** Formats a fraction as a percentage. NaN, the mean of an empty list, becomes a dash. */
export const formatPercent = (share: number): string =>
  Number.isNaN(share) ? '–' : `${Math.round(100 * share)}%`;

/** Returns the names of the problems that exist, for example `['too hard']` for `{ 'too hard': true }`. */
export const listProblems = (problems: Record<string, boolean>): string[] =>
  Object.keys(problems).filter((name) => problems[name]);
