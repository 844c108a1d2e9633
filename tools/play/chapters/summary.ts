import { CHAPTER_COUNT, chapterNumbers } from '../../../assets/tables/facts/chapters';
import { formatPercent, getWinRate, listProblems, mean } from '../results';
import type { FightOutcome } from './fightPlan';
import type { PlayStyleName } from './playStyles';

/** Summary of all simulated fights in a level. */
export interface LevelSummary {
  lvid: number;
  /** Fraction of the fights that each simulated player won without a revive. */
  winRates: Partial<Record<PlayStyleName, number>>;
  errorCount: number;
  // The following results only include the fights of the first simulated player in the list.
  /** Average duration of a fight in seconds. */
  averageFightSeconds: number;
  /** Duration of the longest fight in seconds. */
  longestFightSeconds: number;
  /** Average number of card choices in a fight. */
  averageCardChoiceCount: number;
  /** Average seconds of fighting between two card choices. */
  secondsBetweenCardChoices: number;
  /** Fraction of the time during which a dragon was near. */
  shareOfTimeNearDragon: number;
  /**
   * Fraction of the fights in which a dragon came so close that the ground glowed red as a warning, but the player
   * still won.
   */
  narrowVictoryRate: number;
  /** Average progress of the lost fights, from 0 to 1, or NaN if no fight was lost. */
  averageProgressInLostFights: number;
  /** Time until the first kill in the slowest fight, in seconds. */
  maxSecondsUntilFirstKill: number;
  /** Number of fights that started with the preferred weapon. */
  preferredWeaponFightCount: number;
  /** Number of fights that started with the preferred weapon and were won. */
  preferredWeaponWinCount: number;
}

export function summarizeLevel(
  lvid: number,
  byPlayer: [PlayStyleName, FightOutcome[]][],
  first?: number,
): LevelSummary {
  const [[, fights]] = byPlayer;
  const weaponFights = fights.filter(({ startingWeaponId }) => startingWeaponId === first);
  const losses = fights.filter(({ isWon }) => !isWon).map(({ progress }) => progress);
  const durations = fights.map(({ seconds }) => seconds);
  return {
    lvid,
    winRates: Object.fromEntries(byPlayer.map(([player, outcomes]) => [player, getWinRate(outcomes)])),
    averageFightSeconds: mean(durations),
    longestFightSeconds: Math.max(...durations),
    averageCardChoiceCount: mean(fights.map(({ cardChoiceCount }) => cardChoiceCount)),
    secondsBetweenCardChoices: mean(
      fights.map(({ fightSeconds, cardChoiceCount }) => fightSeconds / (cardChoiceCount + 1)),
    ),
    shareOfTimeNearDragon: mean(fights.map(({ fractionOfTimeNearDragon }) => fractionOfTimeNearDragon)),
    narrowVictoryRate: mean(
      fights.map(({ isWon, maxWarningBrightness }) =>
        Number(isWon && maxWarningBrightness > MIN_VISIBLE_WARNING_BRIGHTNESS),
      ),
    ),
    averageProgressInLostFights: mean(losses),
    maxSecondsUntilFirstKill: Math.max(...fights.map(({ secondsUntilFirstKill }) => secondsUntilFirstKill)),
    preferredWeaponFightCount: weaponFights.length,
    preferredWeaponWinCount: weaponFights.filter(({ isWon }) => isWon).length,
    errorCount: byPlayer.flatMap(([, outcomes]) => outcomes.flatMap(({ errors }) => errors)).length,
  };
}

/**
 * Fraction of fights that each simulated player should win in the first chapters. Each chapter is a little harder than
 * the previous one.
 */
const TARGET_WIN_RATES: Partial<Record<PlayStyleName, number[]>> = {
  well: [0.96, 0.95, 0.9, 0.8, 0.75, 0.7, 0.65],
  newcomer: [0.95, 0.85, 0.65, 0.5, 0.4, 0.35],
};
/** Fraction of fights that a good player should win in all other chapters. */
const DEFAULT_TARGET_WIN_RATE = 0.6;
/** Opacity above which every player notices the warning light. */
const MIN_VISIBLE_WARNING_BRIGHTNESS = 0.45;
/**
 * From this chapter on, players should only win if they choose good cards, because they are no longer new to the game.
 */
const FIRST_CHAPTER_WHERE_CARDS_MATTER = 7;
/** In this chapter, players should learn that the ground glows red when a dragon is close, but still win. */
const FIRST_CHAPTER_WITH_DANGER_WARNING = 2;
/** Maximum average duration of a fight, in seconds. */
const MAX_AVERAGE_FIGHT_SECONDS = 210;
/**
 * Maximum seconds of fighting until the first segment is destroyed, by level. It is only defined for the first chapter,
 * and for levels that are lost after a slow start.
 */
const MAX_SECONDS_UNTIL_FIRST_KILL_BY_LEVEL: Partial<Record<number, number>> = { 1: 20, 35: 10, 36: 10 };

/** Returns the fraction of fights that this player should win in a level, or undefined if there is no goal. */
export const getTargetWinRate = (lvid: number, player: PlayStyleName): number | undefined =>
  TARGET_WIN_RATES[player]?.[lvid - 1] ?? (player === 'well' ? DEFAULT_TARGET_WIN_RATE : undefined);

/**
 * Returns how far a win rate may be from its goal. In thirty fights, a difference of this size can be due to chance.
 * The tolerance is smaller for goals near 0 or 1.
 */
const getWinRateTolerance = (goal: number): number => Math.sqrt(goal * (1 - goal)) / 2;

/**
 * Whether a player who doesn't steer, or who always takes the first card, wins more than half as often as a good
 * player. `toleranceFactor` scales the tolerance for differences that are due to chance.
 */
const isWinRateTooHigh = (share: number, well: number, toleranceFactor = 1): boolean =>
  share > well / 2 + toleranceFactor * getWinRateTolerance(well / 2);

/**
 * Returns an error for each player who wins a level too often or too rarely. Sometimes good players and newcomers can't
 * both reach their target win rates. Newcomers have priority then, so only their results decide whether a chapter is
 * too easy.
 */
function findWinRateProblems({ lvid, winRates }: LevelSummary): string[] {
  const decidingPlayer: PlayStyleName = getTargetWinRate(lvid, 'newcomer') ? 'newcomer' : 'well';
  return Object.entries(winRates).flatMap(([player, share]) => {
    const goal = getTargetWinRate(lvid, player as PlayStyleName);
    if (goal === undefined) return [];
    return listProblems({
      [player === 'well' ? 'too hard' : `too hard for a ${player}`]: share < goal - getWinRateTolerance(goal),
      'too easy': share > goal + getWinRateTolerance(goal) && player === decidingPlayer,
    });
  });
}

/** Returns what is wrong with a level, or an empty list if nothing is wrong. */
export function findBalanceProblems(summary: LevelSummary): string[] {
  const { lvid, winRates, averageFightSeconds, maxSecondsUntilFirstKill, narrowVictoryRate } = summary;
  const { well, still: idleWinRate = 0, first = 0 } = winRates;
  const isChapter = lvid <= CHAPTER_COUNT;
  return [
    ...(isChapter ? findWinRateProblems(summary) : []),
    ...listProblems({
      'too little danger':
        lvid === FIRST_CHAPTER_WITH_DANGER_WARNING && well !== undefined && narrowVictoryRate < 0.5,
      'too long': averageFightSeconds > MAX_AVERAGE_FIGHT_SECONDS,
      'first kill too late':
        maxSecondsUntilFirstKill > (MAX_SECONDS_UNTIL_FIRST_KILL_BY_LEVEL[lvid] ?? Number.POSITIVE_INFINITY),
      // The first chapter is left out, because every player may win it.
      'won too often without steering':
        well !== undefined && isChapter && lvid > 1 && isWinRateTooHigh(idleWinRate, well, 0.5),
      'won too often with any card':
        well !== undefined &&
        isChapter &&
        lvid >= FIRST_CHAPTER_WHERE_CARDS_MATTER &&
        isWinRateTooHigh(first, well),
    }),
  ];
}

/**
 * Returns a text with the average results, and whether they are acceptable. Only the averages of all chapters are
 * judged, because single chapters may differ more.
 */
export function summarizeAverageWinRates(summaries: LevelSummary[]): { text: string; isFine: boolean } {
  const average = (player: PlayStyleName, from: number): number => {
    const matchingSummaries = summaries.filter(
      ({ lvid, winRates }) => lvid >= from && lvid <= CHAPTER_COUNT && player in winRates,
    );
    return mean(matchingSummaries.map(({ winRates }) => winRates[player]!));
  };
  const well = average('well', FIRST_CHAPTER_WHERE_CARDS_MATTER);
  const first = average('first', FIRST_CHAPTER_WHERE_CARDS_MATTER);
  const idleWinRate = average('still', 2);
  const includesAllChapters = chapterNumbers.every((chapter) =>
    summaries.some(({ lvid }) => lvid === chapter),
  );
  // These averages need no tolerance, because they include so many fights.
  const problems = includesAllChapters
    ? listProblems({
        'too hard': well < 0.4,
        'too easy': well > 0.7,
        'won too often with any card': first > well / 2,
        'won too often without steering': idleWinRate > 0.25,
      })
    : [];
  const text = `On average, ${formatPercent(well)} of the fights are won from chapter ${FIRST_CHAPTER_WHERE_CARDS_MATTER} on, ${formatPercent(first)} with any card, and ${formatPercent(idleWinRate)} without steering`;
  const isFine = problems.length === 0;
  return { text: isFine ? text : `${text}: ${problems.join(', ')}`, isFine };
}

export function formatSummary(summary: LevelSummary): string {
  const {
    lvid,
    winRates,
    averageFightSeconds,
    longestFightSeconds,
    averageCardChoiceCount,
    secondsBetweenCardChoices,
    shareOfTimeNearDragon,
    averageProgressInLostFights,
    preferredWeaponFightCount,
    preferredWeaponWinCount,
    errorCount,
  } = summary;
  return [
    String(lvid).padStart(6),
    ...Object.entries(winRates).map(([player, share]) => `${player} ${formatPercent(share).padStart(4)}`),
    `${averageFightSeconds.toFixed().padStart(3)} s`,
    `longest ${longestFightSeconds.toFixed().padStart(3)} s`,
    `${averageCardChoiceCount.toFixed(1).padStart(4)} choices, every ${secondsBetweenCardChoices.toFixed(1).padStart(4)} s`,
    `dragon near ${formatPercent(shareOfTimeNearDragon).padStart(4)}`,
    `lost at ${formatPercent(averageProgressInLostFights).padStart(3)}`,
    preferredWeaponFightCount > 0 &&
      `${preferredWeaponWinCount} of ${preferredWeaponFightCount} won with the weapon`,
    `errors ${errorCount}`,
    findBalanceProblems(summary).join(', '),
  ]
    .filter((part) => part !== false)
    .join('  ')
    .trimEnd();
}
