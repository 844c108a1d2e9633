import { writeFileSync } from 'node:fs';
import { needsDragonToughnessFactor } from '../../../assets/tables/facts/chapters';
import toughness from '../../../assets/tables/facts/toughness.json';
import { ErrorLog } from '../ErrorLog';
import { FrameRateComparison } from '../frameRates';
import { getExpectedEquipmentLevel } from '../getExpectedEquipmentLevel';
import measured from '../measured.json';
import { playUntilSure } from '../playUntilSure';
import { WorkerPool } from '../WorkerPool';
import { CRASHED_FIGHT_OUTCOME, type FightOutcome, type FightPlan } from './fightPlan';
import { findEnemyHpFactor } from './findEnemyHpFactor';
import type { PlayStyleName } from './playStyles';
import {
  findBalanceProblems,
  formatSummary,
  getTargetWinRate,
  type LevelSummary,
  summarizeAverageWinRates,
  summarizeLevel,
} from './summary';

export interface ChapterOptions {
  levelIds: number[];
  /** Number of fights for each type of player in each level. */
  fightCount: number;
  seed: number;
  /** Additional equipment levels, compared with what players usually have in each chapter. */
  extraEquipmentLevels: number;
  playStyleNames: PlayStyleName[];
  /** Whether newcomers also play the levels for which they have a target win rate. */
  shouldAddNewcomers: boolean;
  /** Id of the weapon that the players choose if a chapter lets them choose their first weapon. */
  preferredWeaponId?: number;
  /** Whether to adjust the hit points of the enemies until each level has its target win rate, and to save them. */
  shouldBalanceChapters: boolean;
  /** Whether to save how often each level was won, for the simulation of a month. */
  shouldSaveResults: boolean;
}

const MEASURED_FIGHT_RESULTS_PATH = 'tools/play/measured.json';
/** Progress that is saved for levels in which no fight was lost. The simulated month needs a value for each level. */
const PROGRESS_IF_NO_FIGHT_WAS_LOST = 0.5;
const MONSTER_TOUGHNESS_PATH = 'assets/tables/facts/toughness.json';

type ChapterPool = WorkerPool<FightPlan, FightOutcome>;

/**
 * Simulates many fights in each level, and prints how often the simulated players win. Resolves to true if no level is
 * too hard, too easy or broken. If `options.shouldBalanceChapters` is set, the hit points of the enemies are adjusted
 * instead.
 */
export async function simulateChapters(options: ChapterOptions): Promise<boolean> {
  const pool: ChapterPool = await WorkerPool.create('tools/play/chapters/worker.ts', CRASHED_FIGHT_OUTCOME);
  const isFine = await (options.shouldBalanceChapters ? balanceChapters : checkChapters)(pool, options);
  pool.end();
  return isFine;
}

const getPlayStyleNames = (
  lvid: number,
  { playStyleNames, shouldAddNewcomers }: ChapterOptions,
): PlayStyleName[] =>
  shouldAddNewcomers && getTargetWinRate(lvid, 'newcomer') ? [...playStyleNames, 'newcomer'] : playStyleNames;

/**
 * Returns the chapter that the player has reached, which determines the equipment level. Harder versions of a chapter
 * count as the chapter itself. For challenges, the player is in the middle of the game.
 */
const getChapterNumber = (lvid: number): number => (lvid < 3000 ? lvid % 1000 : 15);

function createFightPlans(
  lvid: number,
  style: PlayStyleName,
  { fightCount, seed, extraEquipmentLevels, preferredWeaponId }: ChapterOptions,
): FightPlan[] {
  const chapter = getChapterNumber(lvid);
  return Array.from(
    { length: fightCount },
    (_, i): FightPlan => ({
      lvid,
      seed: seed + i,
      completedChapterCount: chapter - 1,
      averageEquipmentLevel: Math.max(1, getExpectedEquipmentLevel(chapter) + extraEquipmentLevels),
      preferredWeaponId,
      style,
    }),
  );
}

/** Prints the results of each level, and says which ones are too hard, too easy or broken. */
async function checkChapters(pool: ChapterPool, options: ChapterOptions): Promise<boolean> {
  const errors = new ErrorLog();
  const frameRates = new FrameRateComparison();
  const play = async (plan: FightPlan): Promise<FightOutcome> => {
    const outcome = await pool.run(plan);
    const { lvid, seed, style } = plan;
    errors.add(outcome.errors, `--chapters ${lvid} --who ${style} --fights 1 --seed ${seed}`);
    frameRates.add({ level: lvid, seed, isWon: outcome.isWon });
    return outcome;
  };
  const playLevel = async (lvid: number, series: ChapterOptions): Promise<LevelSummary> => {
    const fights = getPlayStyleNames(lvid, series).map(
      async (player): Promise<[PlayStyleName, FightOutcome[]]> => [
        player,
        await Promise.all(createFightPlans(lvid, player, series).map(play)),
      ],
    );
    return summarizeLevel(lvid, await Promise.all(fights), series.preferredWeaponId);
  };
  const pendingSummaries = options.levelIds.map((lvid) =>
    playUntilSure(
      options,
      (series) => playLevel(lvid, series),
      (summary) => findBalanceProblems(summary).length > 0,
    ),
  );
  const summaries: LevelSummary[] = [];
  for (const summary of pendingSummaries) {
    summaries.push(await summary);
    console.log(formatSummary(summaries.at(-1)!));
  }
  if (options.shouldSaveResults) saveMeasuredResults(summaries);
  errors.print();
  const isIndependentOfFrameRate = frameRates.print();

  const { text, isFine } = summarizeAverageWinRates(summaries);
  const passedCount = summaries.filter((summary) => findBalanceProblems(summary).length === 0).length;
  console.log(
    `\n${text}\n${passedCount} of ${summaries.length} levels are as they should be, ${errors.size} errors`,
  );
  return passedCount === summaries.length && errors.size === 0 && isFine && isIndependentOfFrameRate;
}

function saveMeasuredResults(summaries: LevelSummary[]): void {
  const results: Record<string, number[]> = { ...measured };
  for (const { lvid, winRates, averageProgressInLostFights, averageFightSeconds } of summaries) {
    const progress = averageProgressInLostFights || PROGRESS_IF_NO_FIGHT_WAS_LOST;
    results[lvid] = [winRates.well ?? 0, progress, averageFightSeconds / 60].map((value) =>
      Number(value.toFixed(2)),
    );
  }
  const lines = Object.entries(results).map(([lvid, values]) => `  "${lvid}": [${values.join(', ')}]`);
  writeFileSync(MEASURED_FIGHT_RESULTS_PATH, `{\n${lines.join(',\n')}\n}\n`);
}

/**
 * Adjusts the hit points of each chapter's enemies until both a good player and a newcomer reach their target win
 * rates, and saves them.
 */
async function balanceChapters(pool: ChapterPool, options: ChapterOptions): Promise<boolean> {
  const { levelIds } = options;
  const values: Record<string, number> = { ...toughness };
  const balanceLevel = async (lvid: number): Promise<void> => {
    const factors = (['well', 'newcomer'] as const).map((player) => {
      const goal = getTargetWinRate(lvid, player);
      return goal
        ? findEnemyHpFactor(pool, createFightPlans(lvid, player, options), goal)
        : Number.POSITIVE_INFINITY;
    });
    const factor = Math.min(...(await Promise.all(factors)));
    values[lvid] = Number((factor * (values[lvid] ?? 1)).toPrecision(3));
    console.log(`Level ${lvid}: ${factor.toFixed(2)} times as tough as before`);
  };
  const fixed = levelIds.filter((lvid) => !(lvid in toughness || needsDragonToughnessFactor(lvid)));
  await Promise.all(levelIds.filter((lvid) => !fixed.includes(lvid)).map(balanceLevel));
  writeFileSync(MONSTER_TOUGHNESS_PATH, `${JSON.stringify(values, null, 2)}\n`);
  if (fixed.length > 0)
    console.log(`These levels have no toughness that could be balanced: ${fixed.join(', ')}`);
  return fixed.length === 0;
}
