import { writeFileSync } from 'node:fs';
import toughness from '../../../assets/tables/facts/packToughness.json';
import { toughnessOf } from '../../../assets/tables/waves/backpack';
import { Crew } from '../Crew';
import { findToughness } from '../chapters/balance';
import { levelAt } from '../strength';
import { LOST, type Packing, type RunOutcome, type RunPlan } from './plan';

export interface RunOptions {
  levels: number[];
  /** Of each player in each level. */
  fights: number;
  seed: number;
  /** So many levels above the equipment that a chapter expects. */
  lead: number;
  who: Packing[];
  /** Finds the hit points with which each level is won as often as it should, and keeps them. */
  balance: boolean;
}

const TOUGHNESS = 'assets/tables/facts/packToughness.json';
/** Chapters that everybody should win. */
const EASY = 3;
/** How often it should be won by who packs well. */
const goalOf = (lvid: number): number => (lvid <= EASY ? 0.96 : 0.6);
/** Of all chapters beyond these, on average. */
const AVERAGE = { least: 0.4, most: 0.7 };
/** Seconds of waves, in a run that is won. */
const LONGEST = 480;

/** In the last waves it is decided; before them he shall feel that it comes, and not die of it. */
const LAST_WAVES = 3;
const WARNING = { least: 0.1, most: 0.75 };
/** So much of his life at once falls from the sky. */
const SUDDEN = 0.9;

const mean = (values: number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length;
const percent = (share: number): string => `${Math.round(100 * share)}%`;

type RunCrew = Crew<RunPlan, RunOutcome>;
type Play = (plan: RunPlan) => Promise<RunOutcome>;

/** Plays chapters as backpack battles. */
export async function playRuns(options: RunOptions): Promise<boolean> {
  const crew: RunCrew = await Crew.gather('tools/play/backpack/worker.ts', LOST);
  const isFine = await (options.balance ? balance : tryOut)(crew, options);
  crew.end();
  return isFine;
}

const plansOf = (lvid: number, who: Packing, { fights, seed, lead }: RunOptions): RunPlan[] =>
  Array.from({ length: fights }, (_, i) => ({
    lvid,
    who,
    seed: seed + i,
    chapters: lvid - 1,
    equipment: Math.max(1, levelAt(lvid) + lead),
  }));

async function balance(crew: RunCrew, options: RunOptions): Promise<boolean> {
  const values: Record<string, number> = { ...toughness };
  await Promise.all(
    options.levels.map(async (lvid) => {
      const factor = await findToughness(crew, plansOf(lvid, 'well', options), goalOf(lvid));
      values[lvid] = Number((factor * toughnessOf(lvid)).toPrecision(3));
      console.log(`${lvid}: ${factor.toFixed(2)} times as tough`);
    }),
  );
  writeFileSync(TOUGHNESS, `${JSON.stringify(values, null, 2)}\n`);
  return true;
}

async function tryOut(crew: RunCrew, options: RunOptions): Promise<boolean> {
  /** Each with a run in which it came. */
  const errors = new Map<string, string>();
  const play: Play = async (plan) => {
    const outcome = await crew.play(plan);
    const { lvid, who: player } = plan;
    const again = `--backpack --chapters ${lvid} --who ${player} --fights 1 --seed ${plan.seed}`;
    for (const error of outcome.errors) if (!errors.has(error)) errors.set(error, again);
    return outcome;
  };
  const who = options.who.filter((player) => player !== 'newcomer');
  const isTaught = who.length === options.who.length || teach(play, options);
  const isFine = who.length === 0 || (await judge(play, { ...options, who }));
  const isAllFine = (await isTaught) && isFine;
  for (const [error, again] of errors) console.log(`\n${again}\n${error}`);
  console.log(`\n${errors.size} errors`);
  return isAllFine && errors.size === 0;
}

/** Whatever newcomers do, nobody is stuck in the lesson of their first run. */
async function teach(play: Play, options: RunOptions): Promise<boolean> {
  const runs = await Promise.all(plansOf(1, 'newcomer', options).map(play));
  const taught = runs.filter(({ won }) => won).length;
  console.log(`${taught} of ${runs.length} newcomers came through the lesson`);
  return taught === runs.length;
}

/** Tells which are too hard, too easy or too long. */
async function judge(play: Play, options: RunOptions): Promise<boolean> {
  const { levels, who } = options;
  const playing = levels.map((lvid) =>
    Promise.all(who.map((player) => Promise.all(plansOf(lvid, player, options).map(play)))),
  );

  const shares: number[] = [];
  let fine = 0;
  for (const [i, lvid] of levels.entries()) {
    const outcomes = await playing[i];
    const won = outcomes.map((runs) => mean(runs.map((run) => Number(run.won))));
    const faults = faultsOf(lvid, won, outcomes[0]);
    if (lvid > EASY) shares.push(won[0]);
    if (faults.length === 0) fine++;
    console.log(asLine(lvid, who, won, outcomes[0], faults));
  }
  console.log(`\n${fine} of ${levels.length} in range`);
  if (shares.length === 0) return fine === levels.length;
  const average = mean(shares);
  const fault = (average < AVERAGE.least && 'too few') || (average > AVERAGE.most && 'too many');
  console.log(
    `On average ${percent(average)} are won from chapter ${EASY + 1} on${fault ? `: ${fault}` : ''}`,
  );
  return fine === levels.length && !fault;
}

/** Of his life, in each wave. */
function lossesOf(runs: RunOutcome[]): number[] {
  const waves = Math.max(...runs.map(({ lost }) => lost.length));
  return Array.from({ length: waves }, (_, i) => mean(runs.flatMap(({ lost }) => lost[i] ?? [])));
}

function faultsOf(lvid: number, [well, careless = 0]: number[], runs: RunOutcome[]): string[] {
  const [least, most] = lvid <= EASY ? [0.9, 1] : [0.2, 0.9];
  const warning = lossesOf(runs)
    .slice(0, -LAST_WAVES)
    .reduce((sum, lost) => sum + lost, 0);
  return [
    lvid > EASY && warning < WARNING.least && 'untouched until the end',
    lvid > EASY && warning > WARNING.most && 'worn down too early',
    Math.max(...runs.map(({ worst }) => worst)) > SUDDEN && 'struck down at once',
    well < least && 'too hard',
    well > most && 'too easy',
    lvid > EASY && careless > well / 2 && 'won without packing',
    Math.max(...runs.map(({ fought }) => fought)) > LONGEST && 'too long',
    runs.some(({ idle }) => idle.length > 0) && 'pieces that never act',
  ].filter((fault) => fault !== false);
}

function asLine(lvid: number, who: Packing[], won: number[], runs: RunOutcome[], faults: string[]): string {
  const lost = runs.filter((run) => !run.won).map(({ wave }) => wave);
  const lengths = runs.map(({ fought }) => fought);
  const idle = [...new Set(runs.flatMap((run) => run.idle))];
  return [
    String(lvid).padStart(6),
    ...who.map((player, i) => `${player} ${percent(won[i]).padStart(4)}`),
    `${mean(lengths).toFixed().padStart(3)} s of waves`,
    `longest ${Math.max(...lengths)
      .toFixed()
      .padStart(3)} s`,
    `lost in wave ${lost.length > 0 ? mean(lost).toFixed(1) : '–'}`,
    `worst 10 s ${percent(Math.max(...runs.map(({ worst }) => worst)))}`,
    `idle ${idle.length > 0 ? idle.join('/') : '–'}`,
    `life lost in each wave ${lossesOf(runs)
      .map((lost) => Math.round(100 * lost))
      .join(' ')}%`,
    faults.join(', '),
  ]
    .join('  ')
    .trimEnd();
}
