import { CHAPTER_COUNT } from '../../../assets/tables/facts/chapters';
import type { FightOutcome } from './fightPlan';
import type { PlayStyleName } from './playStyles';

/** Summary of all simulated fights in a level. */
export interface LevelSummary {
  lvid: number;
  /** Fraction of the fights that each simulated player won without a revive. */
  winShares: Partial<Record<PlayStyleName, number>>;
  // The following results only include the fights of the first simulated player in the list.
  /** Average duration of a fight in seconds. */
  averageSeconds: number;
  /** Duration of the longest fight in seconds. */
  longestSeconds: number;
  /** Average number of card choices in a fight. */
  averageChoiceCount: number;
  /** Average seconds of fighting between two card choices. */
  secondsBetweenChoices: number;
  /** Fraction of the time in which a dragon was near. */
  dragonNearShare: number;
  /**
   * Fraction of the fights in which a dragon came so close that the ground glowed red as a warning, but the player
   * still won.
   */
  narrowWinShare: number;
  /** Average progress of the lost fights, from 0 to 1. */
  averageProgressOfLosses: number;
  /** Best progress of a lost fight, from 0 to 1. */
  bestProgressOfLosses: number;
  /** Time until the first kill in the slowest fight, in seconds. */
  slowestFirstKillSeconds: number;
  /** Number of fights that started with the requested weapon. */
  weaponFightCount: number;
  /** Number of fights that started with the requested weapon and were won. */
  weaponWinCount: number;
  errorCount: number;
}

const mean = (values: number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length;

export function summarizeLevel(
  lvid: number,
  byPlayer: [PlayStyleName, FightOutcome[]][],
  first?: number,
): LevelSummary {
  const [[, fights]] = byPlayer;
  const weaponFights = fights.filter(({ startWeaponId }) => startWeaponId === first);
  const losses = fights.filter(({ isWon }) => !isWon).map(({ progress }) => progress);
  const durations = fights.map(({ seconds }) => seconds);
  return {
    lvid,
    winShares: Object.fromEntries(
      byPlayer.map(([player, outcomes]) => [player, mean(outcomes.map(({ isWon }) => Number(isWon)))]),
    ),
    averageSeconds: mean(durations),
    longestSeconds: Math.max(...durations),
    averageChoiceCount: mean(fights.map(({ cardChoiceCount }) => cardChoiceCount)),
    secondsBetweenChoices: mean(
      fights.map(({ fightSeconds, cardChoiceCount }) => fightSeconds / (cardChoiceCount + 1)),
    ),
    dragonNearShare: mean(fights.map(({ dragonNearShare }) => dragonNearShare)),
    narrowWinShare: mean(
      fights.map(({ isWon, maxWarningGlow }) => Number(isWon && maxWarningGlow > MIN_VISIBLE_GLOW)),
    ),
    averageProgressOfLosses: losses.length > 0 ? mean(losses) : 0.5,
    bestProgressOfLosses: Math.max(0, ...losses),
    slowestFirstKillSeconds: Math.max(...fights.map(({ firstKillSeconds }) => firstKillSeconds)),
    weaponFightCount: weaponFights.length,
    weaponWinCount: weaponFights.filter(({ isWon }) => isWon).length,
    errorCount: byPlayer.flatMap(([, outcomes]) => outcomes.flatMap(({ errors }) => errors)).length,
  };
}

/**
 * Fraction of fights that each simulated player should win in the first chapters. Each chapter is a little harder than
 * the previous one.
 */
const WIN_SHARE_GOALS: Partial<Record<PlayStyleName, number[]>> = {
  well: [0.96, 0.95, 0.9, 0.8, 0.75, 0.7, 0.65],
  newcomer: [0.95, 0.85, 0.65, 0.5, 0.4, 0.35],
};
/** Fraction of fights that a good player should win in all other chapters. */
const DEFAULT_WIN_SHARE_GOAL = 0.6;
/** Opacity above which every player notices the warning light. */
const MIN_VISIBLE_GLOW = 0.45;
/**
 * From this chapter on, players should only win if they choose good cards, because they are no longer new to the game.
 */
const FIRST_CHAPTER_DECIDED_BY_CARDS = 7;
/** In this chapter, players should learn that the ground glows red when a dragon is close, but still win. */
const FIRST_DANGEROUS_CHAPTER = 2;
/** Maximum average duration of a fight, in seconds. */
const MAX_AVERAGE_SECONDS = 210;
/**
 * Maximum seconds of fighting until the first segment is destroyed, by level. It is only defined for the first chapter,
 * and for levels that are lost after a slow start.
 */
const MAX_FIRST_KILL_SECONDS: Partial<Record<number, number>> = { 1: 20, 35: 10, 36: 10 };

/** Returns the fraction of fights that this player should win in a level, or undefined if there is no goal. */
export const getWinShareGoal = (lvid: number, player: PlayStyleName): number | undefined =>
  WIN_SHARE_GOALS[player]?.[lvid - 1] ?? (player === 'well' ? DEFAULT_WIN_SHARE_GOAL : undefined);

/**
 * Returns how far a win rate may be from its goal. In thirty fights, a difference of this size can be due to chance.
 * The tolerance is smaller for goals near 0 or 1.
 */
const getTolerance = (goal: number): number => Math.sqrt(goal * (1 - goal)) / 2;

/**
 * Whether a player who doesn't steer, or who doesn't choose his cards, wins more than half as often as a good player.
 * The allowed difference is multiplied by `toleranceFactor`.
 */
const winsTooOften = (share: number, well: number, toleranceFactor = 1): boolean =>
  share > well / 2 + toleranceFactor * getTolerance(well / 2);

/**
 * Returns an error for each player who wins a level too often or too rarely. Sometimes the win rates of good players
 * and newcomers can't both be right. Newcomers have priority then, so only their results decide whether a chapter is
 * too easy.
 */
function findWinShareFaults({ lvid, winShares }: LevelSummary): (string | false)[] {
  const decidingPlayer: PlayStyleName = getWinShareGoal(lvid, 'newcomer') ? 'newcomer' : 'well';
  return Object.entries(winShares).flatMap(([player, share]) => {
    const goal = getWinShareGoal(lvid, player as PlayStyleName);
    if (goal === undefined) return [];
    return [
      share < goal - getTolerance(goal) && (player === 'well' ? 'too hard' : `too hard for a ${player}`),
      share > goal + getTolerance(goal) && player === decidingPlayer && 'too easy',
    ];
  });
}

/** Returns what is wrong with a level, or an empty list if nothing is wrong. */
export function findLevelFaults(summary: LevelSummary): string[] {
  const { lvid, winShares, averageSeconds, slowestFirstKillSeconds, narrowWinShare } = summary;
  const { well, still: idleShare = 0, first = 0 } = winShares;
  const isChapter = lvid <= CHAPTER_COUNT;
  return [
    ...(isChapter ? findWinShareFaults(summary) : []),
    lvid === FIRST_DANGEROUS_CHAPTER && well !== undefined && narrowWinShare < 0.5 && 'too little danger',
    averageSeconds > MAX_AVERAGE_SECONDS && 'too long',
    slowestFirstKillSeconds > (MAX_FIRST_KILL_SECONDS[lvid] ?? Number.POSITIVE_INFINITY) &&
      'first kill too late',
    // The first chapter is left out, because every player may win it.
    well !== undefined &&
      isChapter &&
      lvid > 1 &&
      winsTooOften(idleShare, well, 0.5) &&
      'won too often without steering',
    well !== undefined &&
      isChapter &&
      lvid >= FIRST_CHAPTER_DECIDED_BY_CARDS &&
      winsTooOften(first, well) &&
      'won too often with any card',
  ].filter((fault) => fault !== false);
}

/** Returns a text with the average results of all chapters, and whether these results are acceptable. */
export function summarizeAverages(summaries: LevelSummary[]): { text: string; isFine: boolean } {
  const average = (player: PlayStyleName, from: number): number => {
    const matchingSummaries = summaries.filter(
      ({ lvid, winShares }) => lvid >= from && lvid <= CHAPTER_COUNT && player in winShares,
    );
    return mean(matchingSummaries.map(({ winShares }) => winShares[player]!));
  };
  const well = average('well', FIRST_CHAPTER_DECIDED_BY_CARDS);
  const first = average('first', FIRST_CHAPTER_DECIDED_BY_CARDS);
  const idleShare = average('still', 2);
  return {
    text: `On average, ${formatPercent(well)} of the fights are won from chapter ${FIRST_CHAPTER_DECIDED_BY_CARDS} on, ${formatPercent(first)} with any card, and ${formatPercent(idleShare)} without steering`,
    // These averages need no tolerance, because they include so many fights.
    isFine: !(well < 0.4 || well > 0.7 || first > well / 2 || idleShare > 0.25),
  };
}

const formatPercent = (share: number): string => (Number.isNaN(share) ? '–' : `${Math.round(100 * share)}%`);

export function formatSummary(summary: LevelSummary): string {
  const {
    lvid,
    winShares,
    averageSeconds,
    longestSeconds,
    averageChoiceCount,
    secondsBetweenChoices,
    dragonNearShare,
    averageProgressOfLosses,
    weaponFightCount,
    weaponWinCount,
    errorCount,
  } = summary;
  return [
    String(lvid).padStart(6),
    ...Object.entries(winShares).map(([player, share]) => `${player} ${formatPercent(share).padStart(4)}`),
    `${averageSeconds.toFixed().padStart(3)} s`,
    `longest ${longestSeconds.toFixed().padStart(3)} s`,
    `${averageChoiceCount.toFixed(1).padStart(4)} choices, every ${secondsBetweenChoices.toFixed(1).padStart(4)} s`,
    `dragon near ${formatPercent(dragonNearShare).padStart(4)}`,
    `lost at ${formatPercent(averageProgressOfLosses).padStart(3)}`,
    weaponFightCount > 0 && `${weaponWinCount} of ${weaponFightCount} won with the weapon`,
    `errors ${errorCount}`,
    findLevelFaults(summary).join(', '),
  ]
    .filter((part) => part !== false)
    .join('  ')
    .trimEnd();
}
