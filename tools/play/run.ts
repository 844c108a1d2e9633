import { writeFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { CHAPTERS, isWeighed } from '../../assets/tables/facts/chapters';
import toughness from '../../assets/tables/facts/toughness.json';
import type { Packing } from './backpack/plan';
import { playRuns, type RunOptions } from './backpack/playRuns';
import { findToughness } from './chapters/balance';
import { type ChapterCrew, gatherChapterCrew } from './chapters/ChapterCrew';
import type { MannerName } from './chapters/manners';
import type { Outcome, Plan } from './chapters/plan';
import { asLine, averageOf, faultsOf, goalOf, type Summary, summarize } from './chapters/summary';
import measured from './measured.json';
import { playModes } from './modes/playModes';
import { liveMonths } from './month';
import { playOnce } from './once/playOnce';
import { levelAt } from './strength';

const MEASURED = 'tools/play/measured.json';
const TOUGHNESS = 'assets/tables/facts/toughness.json';

const { values: options } = parseArgs({
  options: {
    /** Levels: "1-5,1004". */
    chapters: { type: 'string' },
    /** Of each player in each level. */
    fights: { type: 'string', default: '30' },
    /** Players, side by side; the first one's fights are told in full. */
    who: { type: 'string' },
    /** Luck of the first fight: with `--fights 1` it is played again. */
    seed: { type: 'string', default: '1' },
    /** So many levels above the equipment that a chapter expects. */
    lead: { type: 'string', default: '0' },
    /** A weapon that they choose when a chapter lets them begin with it: it is told how often that wins. */
    first: { type: 'string' },
    /** Keeps the chances for the players of the month. */
    record: { type: 'boolean', default: false },
    /** Finds the hit points with which each chapter is won as often as it should, and keeps them. */
    balance: { type: 'boolean', default: false },
    month: { type: 'boolean', default: false },
    /** One chapter and one level of each small mode, once. */
    once: { type: 'boolean', default: false },
    modes: { type: 'boolean', default: false },
    /** The chapters as backpack battles, by who packs "well" or "careless"; each "newcomer" is taught in his first one. */
    backpack: { type: 'boolean', default: false },
    /** Of the small modes, the one with this number. */
    only: { type: 'string' },
    /** A second, in small modes: how they are on a slow phone. */
    frames: { type: 'string', default: '30' },
  },
});
const first = options.first ? Number(options.first) : undefined;
/** What is played when nothing is said, and by whom. */
const usual = options.backpack
  ? { chapters: '1-5,8,12,17,24,30,36', who: 'well,careless,newcomer' }
  : { chapters: `1-${CHAPTERS}`, who: 'well,still,first' };
const players = (options.who ?? usual.who).split(',') as MannerName[];
/** Newcomers are there only where they matter. */
const playersOf = (lvid: number): MannerName[] =>
  options.who || !goalOf(lvid, 'newcomer') ? players : [...players, 'newcomer'];

/** Harder variants are played by whoever plays the chapter itself; challenges by somebody in the middle of the game. */
const chapterOf = (lvid: number): number => (lvid < 3000 ? lvid % 1000 : 15);

function plansOf(lvid: number, manner: MannerName): Plan[] {
  const chapter = chapterOf(lvid);
  const seed = Number(options.seed);
  return Array.from({ length: Number(options.fights) }, (_, i) => ({
    lvid,
    seed: seed + i,
    chapters: chapter - 1,
    equipment: Math.max(1, levelAt(chapter) + Number(options.lead)),
    first,
    manner,
  }));
}

const levels = (options.chapters ?? usual.chapters).split(',').flatMap((range) => {
  const [from, to = from] = range.split('-').map(Number);
  return Array.from({ length: to - from + 1 }, (_, i) => from + i);
});

/** Each kind of error once, with a fight in which it came. */
class Errors {
  private readonly known = new Map<string, string>();

  note({ lvid, seed, manner }: Plan, { errors }: Outcome): void {
    for (const error of errors) {
      if (!this.known.has(error))
        this.known.set(error, `--chapters ${lvid} --who ${manner} --fights 1 --seed ${seed}`);
    }
  }

  print(): void {
    for (const [error, fight] of this.known) console.log(`\n${fight}\n${error}`);
  }
}

function record(summaries: Summary[]): void {
  const chances: Record<string, number[]> = { ...measured };
  for (const { lvid, won, loss, length } of summaries) {
    chances[lvid] = [won.well ?? 0, loss, length / 60].map((value) => Number(value.toFixed(2)));
  }
  const lines = Object.entries(chances).map(([lvid, values]) => `  "${lvid}": [${values.join(', ')}]`);
  writeFileSync(MEASURED, `{\n${lines.join(',\n')}\n}\n`);
}

async function playChapters(crew: ChapterCrew): Promise<boolean> {
  const errors = new Errors();
  const play = async (plan: Plan): Promise<Outcome> => {
    const outcome = await crew.play(plan);
    errors.note(plan, outcome);
    return outcome;
  };
  const waiting = levels.map(async (lvid) => {
    const fights = playersOf(lvid).map(
      async (player): Promise<[MannerName, Outcome[]]> => [
        player,
        await Promise.all(plansOf(lvid, player).map(play)),
      ],
    );
    return summarize(lvid, await Promise.all(fights), first);
  });
  const summaries: Summary[] = [];
  for (const summary of waiting) {
    summaries.push(await summary);
    console.log(asLine(summaries.at(-1)!));
  }
  if (options.record) record(summaries);
  errors.print();

  const { text, isFine } = averageOf(summaries);
  const fine = summaries.filter((summary) => faultsOf(summary).length === 0).length;
  const failed = summaries.reduce((sum, summary) => sum + summary.errors, 0);
  console.log(`\n${text}\n${fine} of ${summaries.length} in range, ${failed} errors`);
  return fine === summaries.length && failed === 0 && isFine;
}

/** Makes the dragons of the chapters as tough as they should be for everybody. */
async function balance(crew: ChapterCrew): Promise<boolean> {
  const values: Record<string, number> = { ...toughness };
  const weigh = async (lvid: number): Promise<void> => {
    const factors = (['well', 'newcomer'] as const).map((player) => {
      const goal = goalOf(lvid, player);
      return goal ? findToughness(crew, plansOf(lvid, player), goal) : Number.POSITIVE_INFINITY;
    });
    const factor = Math.min(...(await Promise.all(factors)));
    values[lvid] = Number((factor * (values[lvid] ?? 1)).toPrecision(3));
    console.log(`${lvid}: ${factor.toFixed(2)} times as tough`);
  };
  const fixed = levels.filter((lvid) => !(lvid in toughness || isWeighed(lvid)));
  await Promise.all(levels.filter((lvid) => !fixed.includes(lvid)).map(weigh));
  writeFileSync(TOUGHNESS, `${JSON.stringify(values, null, 2)}\n`);
  if (fixed.length > 0) console.log(`There is nothing to weigh in ${fixed.join(', ')}`);
  return fixed.length === 0;
}

function runOptions(): RunOptions {
  const { fights, seed, lead } = options;
  const who = players as string[] as Packing[];
  return {
    levels,
    fights: Number(fights),
    seed: Number(seed),
    lead: Number(lead),
    who,
    balance: options.balance,
  };
}

async function run(): Promise<boolean> {
  if (options.month) return liveMonths();
  if (options.once) return playOnce();
  if (options.backpack) return playRuns(runOptions());
  if (options.modes) return playModes(Number(options.frames), options.only);
  const crew = await gatherChapterCrew();
  const isFine = await (options.balance ? balance : playChapters)(crew);
  crew.end();
  return isFine;
}

process.exitCode = (await run()) ? 0 : 1;
