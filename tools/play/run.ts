import { writeFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { CHAPTER_COUNT, needsDragonToughnessFactor } from '../../assets/tables/facts/chapters';
import toughness from '../../assets/tables/facts/toughness.json';
import type { PackingStyle } from './backpack/runPlan';
import { type RunOptions, simulateBackpackBattles } from './backpack/simulateBackpackBattles';
import { type ChapterWorkerPool, createChapterWorkerPool } from './chapters/createChapterWorkerPool';
import type { FightOutcome, FightPlan } from './chapters/fightPlan';
import { findEnemyHpFactor } from './chapters/findEnemyHpFactor';
import type { PlayStyleName } from './chapters/playStyles';
import {
  findBalanceProblems,
  formatSummary,
  getTargetWinRate,
  type LevelSummary,
  summarizeAverageWinRates,
  summarizeLevel,
} from './chapters/summary';
import { checkLongTermProgress } from './checkLongTermProgress';
import { ErrorLog } from './ErrorLog';
import { getExpectedEquipmentLevel } from './getExpectedEquipmentLevel';
import measured from './measured.json';
import { checkMiniGames } from './modes/checkMiniGames';
import { playEachModeOnce } from './once/playEachModeOnce';

const MEASURED_FIGHT_RESULTS_PATH = 'tools/play/measured.json';
const MONSTER_TOUGHNESS_PATH = 'assets/tables/facts/toughness.json';

const { values: options } = parseArgs({
  options: {
    /** Levels to play, for example `1-5,1004`. */
    chapters: { type: 'string' },
    /** Number of fights for each type of player in each level. */
    fights: { type: 'string', default: '30' },
    /** Names of the simulated players, separated by commas. The results of the first one are printed in full. */
    who: { type: 'string' },
    /** Seed of the first fight. To repeat a single fight, combine this option with `--fights 1`. */
    seed: { type: 'string', default: '1' },
    /** Additional equipment levels, compared with what players usually have in each chapter. */
    lead: { type: 'string', default: '0' },
    /**
     * Id of a weapon that the players choose when a chapter lets them choose their first weapon. The output says how
     * often they win with it.
     */
    first: { type: 'string' },
    /** Saves how often each level was won. The simulation of a month (`--month`) uses these results. */
    record: { type: 'boolean', default: false },
    /** Adjusts the hit points of each chapter's enemies until players reach the target win rate, and saves them. */
    balance: { type: 'boolean', default: false },
    month: { type: 'boolean', default: false },
    /** Plays one chapter and one level of each mini-game once. */
    once: { type: 'boolean', default: false },
    modes: { type: 'boolean', default: false },
    /**
     * Simulates backpack battles in the chapters. They have their own players: "well" fills the backpack carefully,
     * "careless" takes whatever comes, and "newcomer" plays the tutorial of the first battle.
     */
    backpack: { type: 'boolean', default: false },
    /** `Mode` number of the only mini-game to play. By default, all mini-games are played. */
    only: { type: 'string' },
    /** Frames per second in mini-games. A low number simulates a slow phone. */
    frames: { type: 'string', default: '30' },
  },
});
const preferredWeaponId = options.first ? Number(options.first) : undefined;
/** By default, results are printed for these levels and players. */
const defaultOptions = options.backpack
  ? { chapters: '1-5,8,12,17,24,30,36', who: 'well,careless,newcomer' }
  : { chapters: `1-${CHAPTER_COUNT}`, who: 'well,still,first' };
const playStyleNames = (options.who ?? defaultOptions.who).split(',') as PlayStyleName[];
/**
 * Returns the simulated players for a level. By default, newcomers also play the levels for which they have a target
 * win rate.
 */
const getPlayStyleNames = (lvid: number): PlayStyleName[] =>
  options.who || !getTargetWinRate(lvid, 'newcomer') ? playStyleNames : [...playStyleNames, 'newcomer'];

/**
 * Returns the chapter that the player has reached, which determines the equipment level. Harder versions of a chapter
 * count as the chapter itself. For challenges, the player is in the middle of the game.
 */
const getChapterNumber = (lvid: number): number => (lvid < 3000 ? lvid % 1000 : 15);

function createFightPlans(lvid: number, style: PlayStyleName): FightPlan[] {
  const chapter = getChapterNumber(lvid);
  const seed = Number(options.seed);
  return Array.from(
    { length: Number(options.fights) },
    (_, i): FightPlan => ({
      lvid,
      seed: seed + i,
      completedChapterCount: chapter - 1,
      averageEquipmentLevel: Math.max(1, getExpectedEquipmentLevel(chapter) + Number(options.lead)),
      preferredWeaponId,
      style,
    }),
  );
}

const levelIds = (options.chapters ?? defaultOptions.chapters).split(',').flatMap((range) => {
  const [from, to = from] = range.split('-').map(Number);
  return Array.from({ length: to - from + 1 }, (_, i) => from + i);
});

function saveMeasuredResults(summaries: LevelSummary[]): void {
  const results: Record<string, number[]> = { ...measured };
  for (const { lvid, winRates, averageProgressInLostFights, averageFightSeconds } of summaries) {
    results[lvid] = [winRates.well ?? 0, averageProgressInLostFights, averageFightSeconds / 60].map((value) =>
      Number(value.toFixed(2)),
    );
  }
  const lines = Object.entries(results).map(([lvid, values]) => `  "${lvid}": [${values.join(', ')}]`);
  writeFileSync(MEASURED_FIGHT_RESULTS_PATH, `{\n${lines.join(',\n')}\n}\n`);
}

async function playAndCheckChapters(pool: ChapterWorkerPool): Promise<boolean> {
  const errors = new ErrorLog();
  const play = async (plan: FightPlan): Promise<FightOutcome> => {
    const outcome = await pool.run(plan);
    const { lvid, seed, style } = plan;
    errors.add(outcome.errors, `--chapters ${lvid} --who ${style} --fights 1 --seed ${seed}`);
    return outcome;
  };
  const pendingSummaries = levelIds.map(async (lvid) => {
    const fights = getPlayStyleNames(lvid).map(
      async (player): Promise<[PlayStyleName, FightOutcome[]]> => [
        player,
        await Promise.all(createFightPlans(lvid, player).map(play)),
      ],
    );
    return summarizeLevel(lvid, await Promise.all(fights), preferredWeaponId);
  });
  const summaries: LevelSummary[] = [];
  for (const summary of pendingSummaries) {
    summaries.push(await summary);
    console.log(formatSummary(summaries.at(-1)!));
  }
  if (options.record) saveMeasuredResults(summaries);
  errors.print();

  const { text, isFine } = summarizeAverageWinRates(summaries);
  const passedCount = summaries.filter((summary) => findBalanceProblems(summary).length === 0).length;
  const errorCount = summaries.reduce((sum, summary) => sum + summary.errorCount, 0);
  console.log(
    `\n${text}\n${passedCount} of ${summaries.length} levels are as they should be, ${errorCount} errors`,
  );
  return passedCount === summaries.length && errorCount === 0 && isFine;
}

/**
 * Adjusts the hit points of each chapter's enemies until both a good player and a newcomer reach their target win
 * rates, and saves them.
 */
async function balanceChapters(pool: ChapterWorkerPool): Promise<boolean> {
  const values: Record<string, number> = { ...toughness };
  const balanceLevel = async (lvid: number): Promise<void> => {
    const factors = (['well', 'newcomer'] as const).map((player) => {
      const goal = getTargetWinRate(lvid, player);
      return goal ? findEnemyHpFactor(pool, createFightPlans(lvid, player), goal) : Number.POSITIVE_INFINITY;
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

function getRunOptions(): RunOptions {
  const { fights, seed, lead } = options;
  return {
    levelIds,
    fightCount: Number(fights),
    seed: Number(seed),
    extraEquipmentLevels: Number(lead),
    packingStyles: playStyleNames as string[] as PackingStyle[],
    shouldBalanceChapters: options.balance,
  };
}

async function run(): Promise<boolean> {
  if (options.month) return checkLongTermProgress();
  if (options.once) return playEachModeOnce();
  if (options.backpack) return simulateBackpackBattles(getRunOptions());
  if (options.modes) return checkMiniGames(Number(options.frames), options.only);
  const pool = await createChapterWorkerPool();
  const isFine = await (options.balance ? balanceChapters : playAndCheckChapters)(pool);
  pool.end();
  return isFine;
}

process.exitCode = (await run()) ? 0 : 1;
