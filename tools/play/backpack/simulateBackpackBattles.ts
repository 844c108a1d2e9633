import { writeFileSync } from 'node:fs';
import toughness from '../../../assets/tables/facts/packToughness.json';
import { getChapterToughness } from '../../../assets/tables/waves/backpack';
import { findEnemyHpFactor } from '../chapters/findEnemyHpFactor';
import { ErrorLog } from '../ErrorLog';
import { FrameRateComparison } from '../frameRates';
import { getExpectedEquipmentLevel } from '../getExpectedEquipmentLevel';
import { playUntilSure } from '../playUntilSure';
import { countWins, formatPercent, getWinRate, listProblems, mean, sum } from '../results';
import { WorkerPool } from '../WorkerPool';
import { CRASHED_RUN_OUTCOME, type PackingStyle, type RunOutcome, type RunPlan } from './runPlan';

export interface RunOptions {
  levelIds: number[];
  /** Number of runs for each type of player in each level. */
  fightCount: number;
  seed: number;
  /** Additional equipment levels, compared with what players usually have in each chapter. */
  extraEquipmentLevels: number;
  packingStyles: PackingStyle[];
  /** Whether to adjust the hit points of the enemies until each level has its target win rate, and to save them. */
  shouldBalanceChapters: boolean;
}

const MONSTER_TOUGHNESS_PATH = 'assets/tables/facts/packToughness.json';
/** Nearly every player should win the chapters up to this one. */
const LAST_EASY_CHAPTER_ID = 3;
/** Returns the fraction of runs that a player who packs well should win. */
const getTargetWinRate = (lvid: number): number => (lvid <= LAST_EASY_CHAPTER_ID ? 0.96 : 0.6);
/** Allowed range for the average win rate of all chapters after the easy ones. */
const ALLOWED_AVERAGE_WIN_RATE = { min: 0.4, max: 0.7 };
/** Maximum seconds that all waves of a run may take. */
const MAX_TOTAL_WAVE_SECONDS = 480;

/** Number of waves at the end of a run that should decide whether the player wins. */
const FINAL_WAVE_COUNT = 3;
/**
 * Allowed range for the fraction of the health that is lost before the last waves. The player should be warned, but not
 * defeated.
 */
const ALLOWED_EARLY_HEALTH_LOSS_RANGE = { min: 0.1, max: 0.75 };
/** Maximum fraction of the health that a player may lose within a few seconds. */
const MAX_SUDDEN_HEALTH_LOSS_FRACTION = 0.9;

type RunPool = WorkerPool<RunPlan, RunOutcome>;
type PlayRun = (plan: RunPlan) => Promise<RunOutcome>;

/**
 * Simulates many backpack battles in each chapter, and prints how often the simulated players win. Resolves to true if
 * no chapter is too hard, too easy or broken. If `options.shouldBalanceChapters` is set, the hit points of the enemies
 * are adjusted instead.
 */
export async function simulateBackpackBattles(options: RunOptions): Promise<boolean> {
  const pool: RunPool = await WorkerPool.create('tools/play/backpack/worker.ts', CRASHED_RUN_OUTCOME);
  const isFine = await (options.shouldBalanceChapters ? balanceChapters : playRunsAndReportProblems)(
    pool,
    options,
  );
  pool.end();
  return isFine;
}

const createRunPlans = (
  lvid: number,
  packingStyle: PackingStyle,
  { fightCount, seed, extraEquipmentLevels }: RunOptions,
): RunPlan[] =>
  Array.from(
    { length: fightCount },
    (_, i): RunPlan => ({
      lvid,
      packingStyle,
      seed: seed + i,
      completedChapterCount: lvid - 1,
      averageEquipmentLevel: Math.max(1, getExpectedEquipmentLevel(lvid) + extraEquipmentLevels),
    }),
  );

async function balanceChapters(pool: RunPool, options: RunOptions): Promise<boolean> {
  const values: Record<string, number> = { ...toughness };
  await Promise.all(
    options.levelIds.map(async (lvid) => {
      const factor = await findEnemyHpFactor(
        pool,
        createRunPlans(lvid, 'well', options),
        getTargetWinRate(lvid),
      );
      values[lvid] = Number((factor * getChapterToughness(lvid)).toPrecision(3));
      console.log(`Level ${lvid}: ${factor.toFixed(2)} times as tough as before`);
    }),
  );
  writeFileSync(MONSTER_TOUGHNESS_PATH, `${JSON.stringify(values, null, 2)}\n`);
  return true;
}

async function playRunsAndReportProblems(pool: RunPool, options: RunOptions): Promise<boolean> {
  const errors = new ErrorLog();
  const frameRates = new FrameRateComparison();
  const play: PlayRun = async (plan) => {
    const outcome = await pool.run(plan);
    const { lvid, packingStyle: player, seed } = plan;
    errors.add(outcome.errors, `--backpack --chapters ${lvid} --who ${player} --fights 1 --seed ${seed}`);
    frameRates.add({ level: lvid, seed, isWon: outcome.isWon });
    return outcome;
  };
  const packingStyles = options.packingStyles.filter((player) => player !== 'newcomer');
  const tutorialCheck =
    packingStyles.length === options.packingStyles.length || doNewcomersCompleteTutorial(play, options);
  const isFine = packingStyles.length === 0 || (await checkChapters(play, { ...options, packingStyles }));
  const isAllFine = (await tutorialCheck) && isFine;
  errors.print();
  const isIndependentOfFrameRate = frameRates.print();
  console.log(`\n${errors.size} errors`);
  return isAllFine && errors.size === 0 && isIndependentOfFrameRate;
}

/** Checks that new players never get stuck in the tutorial of their first run, whatever they do. */
async function doNewcomersCompleteTutorial(play: PlayRun, options: RunOptions): Promise<boolean> {
  const runs = await Promise.all(createRunPlans(1, 'newcomer', options).map(play));
  const completedCount = countWins(runs);
  console.log(`${completedCount} of ${runs.length} newcomers completed the tutorial`);
  return completedCount === runs.length;
}

/** Prints the results of each chapter, and says which ones are too hard, too easy or too long. */
async function checkChapters(play: PlayRun, options: RunOptions): Promise<boolean> {
  const { levelIds, packingStyles } = options;
  const playLevel = (lvid: number, series: RunOptions): Promise<RunOutcome[][]> =>
    Promise.all(packingStyles.map((player) => Promise.all(createRunPlans(lvid, player, series).map(play))));
  const outcomesByLevel = levelIds.map((lvid) =>
    playUntilSure(
      options,
      (series) => playLevel(lvid, series),
      (outcomes) => findBalanceProblems(lvid, outcomes.map(getWinRate), outcomes[0]).length > 0,
    ),
  );

  const winRatesAfterStart: number[] = [];
  let passedCount = 0;
  for (const [i, lvid] of levelIds.entries()) {
    const outcomes = await outcomesByLevel[i];
    const winRates = outcomes.map(getWinRate);
    const faults = findBalanceProblems(lvid, winRates, outcomes[0]);
    if (lvid > LAST_EASY_CHAPTER_ID) winRatesAfterStart.push(winRates[0]);
    if (faults.length === 0) passedCount++;
    console.log(formatResults(lvid, packingStyles, winRates, outcomes[0], faults));
  }
  console.log(`\n${passedCount} of ${levelIds.length} levels are as they should be`);
  if (winRatesAfterStart.length === 0) return passedCount === levelIds.length;
  const average = mean(winRatesAfterStart);
  const fault =
    (average < ALLOWED_AVERAGE_WIN_RATE.min && 'too few') ||
    (average > ALLOWED_AVERAGE_WIN_RATE.max && 'too many');
  console.log(
    `On average, ${formatPercent(average)} of the runs are won from chapter ${LAST_EASY_CHAPTER_ID + 1} on${fault ? `: ${fault}` : ''}`,
  );
  return passedCount === levelIds.length && !fault;
}

/** Returns the average fraction of the health that is lost in each wave. */
function getAverageHealthLossPerWave(runs: RunOutcome[]): number[] {
  const waveCount = Math.max(...runs.map(({ healthLossPerWave }) => healthLossPerWave.length));
  return Array.from({ length: waveCount }, (_, i) =>
    mean(runs.flatMap(({ healthLossPerWave }) => healthLossPerWave[i] ?? [])),
  );
}

function findBalanceProblems(lvid: number, [well, careless = 0]: number[], runs: RunOutcome[]): string[] {
  const isEasyChapter = lvid <= LAST_EASY_CHAPTER_ID;
  const [least, most] = isEasyChapter ? [0.9, 1] : [0.2, 0.9];
  const earlyLoss = sum(getAverageHealthLossPerWave(runs).slice(0, -FINAL_WAVE_COUNT));
  return listProblems({
    'too little damage before the last waves':
      !isEasyChapter && earlyLoss < ALLOWED_EARLY_HEALTH_LOSS_RANGE.min,
    'too much damage before the last waves':
      !isEasyChapter && earlyLoss > ALLOWED_EARLY_HEALTH_LOSS_RANGE.max,
    'defeated too suddenly': runs.some(
      ({ maxSuddenHealthLoss }) => maxSuddenHealthLoss > MAX_SUDDEN_HEALTH_LOSS_FRACTION,
    ),
    'too hard': well < least,
    'too easy': well > most,
    'won too often without careful packing': !isEasyChapter && careless > well / 2,
    'too long': runs.some(({ fightSeconds }) => fightSeconds > MAX_TOTAL_WAVE_SECONDS),
    'items that never act': runs.some(({ namesOfUnusedItems }) => namesOfUnusedItems.length > 0),
  });
}

function formatResults(
  lvid: number,
  packingStyles: PackingStyle[],
  winRates: number[],
  runs: RunOutcome[],
  faults: string[],
): string {
  const lostWaves = runs.filter((run) => !run.isWon).map(({ wave }) => wave);
  const durations = runs.map(({ fightSeconds }) => fightSeconds);
  const idle = [...new Set(runs.flatMap((run) => run.namesOfUnusedItems))];
  return [
    String(lvid).padStart(6),
    ...packingStyles.map((player, i) => `${player} ${formatPercent(winRates[i]).padStart(4)}`),
    `${mean(durations).toFixed().padStart(3)} s of waves`,
    `longest ${Math.max(...durations)
      .toFixed()
      .padStart(3)} s`,
    `lost in wave ${lostWaves.length > 0 ? mean(lostWaves).toFixed(1) : '–'}`,
    `worst 10 s ${formatPercent(Math.max(...runs.map(({ maxSuddenHealthLoss }) => maxSuddenHealthLoss)))}`,
    `idle ${idle.length > 0 ? idle.join('/') : '–'}`,
    `health lost in each wave ${getAverageHealthLossPerWave(runs)
      .map((lost) => Math.round(100 * lost))
      .join(' ')}%`,
    faults.join(', '),
  ]
    .join('  ')
    .trimEnd();
}
