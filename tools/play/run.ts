import { writeFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { findToughness } from './chapters/balance';
import { type ChapterCrew, gatherChapterCrew } from './chapters/ChapterCrew';
import type { Outcome, Plan } from './chapters/plan';
import { asLine, averageOf, faultsOf, type Summary, summarize } from './chapters/summary';
import measured from './measured.json';
import { playModes } from './modes/playModes';
import { liveMonths } from './month';
import { levelAt } from './strength';

const MEASURED = 'tools/play/measured.json';

const { values: options } = parseArgs({
  options: {
    /** Levels: "1-5,1004". */
    chapters: { type: 'string', default: '1-36' },
    fights: { type: 'string', default: '30' },
    /** Luck of the first fight: with `--fights 1` it is played again. */
    seed: { type: 'string', default: '1' },
    /** So many levels above the equipment that a chapter expects. */
    lead: { type: 'string', default: '0' },
    /** Keeps the chances for the players of the month. */
    record: { type: 'boolean', default: false },
    careless: { type: 'boolean', default: false },
    /** Prints by what the hit points of each chapter's dragons should be multiplied. */
    balance: { type: 'boolean', default: false },
    month: { type: 'boolean', default: false },
    modes: { type: 'boolean', default: false },
  },
});

/** Harder variants are played by whoever plays the chapter itself; challenges by somebody in the middle of the game. */
const chapterOf = (lvid: number): number => (lvid < 3000 ? lvid % 1000 : 15);

function plansOf(lvid: number): Plan[] {
  const chapter = chapterOf(lvid);
  const first = Number(options.seed);
  return Array.from({ length: Number(options.fights) }, (_, i) => ({
    lvid,
    seed: first + i,
    chapters: chapter - 1,
    equipment: Math.max(1, levelAt(chapter) + Number(options.lead)),
    isCareless: options.careless,
  }));
}

const levels = options.chapters.split(',').flatMap((range) => {
  const [from, to = from] = range.split('-').map(Number);
  return Array.from({ length: to - from + 1 }, (_, i) => from + i);
});

/** Each kind of error once, with a fight in which it came. */
function printErrors(outcomes: Map<Plan, Outcome>): void {
  const known = new Map<string, string>();
  for (const [{ lvid, seed }, { errors }] of outcomes) {
    for (const error of errors) {
      if (!known.has(error)) known.set(error, `--chapters ${lvid} --fights 1 --seed ${seed}`);
    }
  }
  for (const [error, fight] of known) console.log(`\n${fight}\n${error}`);
}

function record(summaries: Summary[]): void {
  const chances: Record<string, number[]> = { ...measured };
  for (const { lvid, won, loss, length } of summaries) {
    chances[lvid] = [won, loss, length / 60].map((value) => Number(value.toFixed(2)));
  }
  const lines = Object.entries(chances).map(([lvid, values]) => `  "${lvid}": [${values.join(', ')}]`);
  writeFileSync(MEASURED, `{\n${lines.join(',\n')}\n}\n`);
}

async function playChapters(crew: ChapterCrew): Promise<boolean> {
  const outcomes = new Map<Plan, Outcome>();
  const plans = levels.map(plansOf);
  await Promise.all(plans.flat().map(async (plan) => outcomes.set(plan, await crew.play(plan))));
  const summaries = plans.map((fights) =>
    summarize(
      fights[0].lvid,
      fights.map((plan) => outcomes.get(plan)!),
    ),
  );
  for (const summary of summaries) console.log(asLine(summary));
  if (options.record) record(summaries);
  printErrors(outcomes);

  const average = averageOf(summaries);
  if (average) console.log(`\nFrom chapter 4 on ${Math.round(100 * average.won)}% are won`);
  const fine = summaries.filter((summary) => faultsOf(summary).length === 0).length;
  const errors = summaries.reduce((sum, summary) => sum + summary.errors, 0);
  console.log(`${fine} of ${summaries.length} in range, ${errors} errors`);
  return fine === summaries.length && errors === 0 && average?.isFine !== false;
}

async function balance(crew: ChapterCrew): Promise<boolean> {
  const factors = await Promise.all(levels.map((lvid) => findToughness(crew, plansOf(lvid))));
  console.log(factors.map((factor, i) => `${levels[i]}: ${factor.toFixed(2)}`).join('\n'));
  return true;
}

async function run(): Promise<boolean> {
  if (options.month) return liveMonths();
  if (options.modes) return playModes();
  const crew = await gatherChapterCrew();
  const isFine = await (options.balance ? balance : playChapters)(crew);
  crew.end();
  return isFine;
}

process.exitCode = (await run()) ? 0 : 1;
