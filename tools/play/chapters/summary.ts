import type { MannerName } from './manners';
import type { Outcome } from './plan';

/** How a level's fights went. */
export interface Summary {
  lvid: number;
  /** Share of the fights that each player won without a revive. */
  won: Partial<Record<MannerName, number>>;
  // The rest is of the first of them alone.
  /** Mean and longest, in seconds. */
  length: number;
  longest: number;
  /** Choices of cards, and the seconds of fight between them. */
  choices: number;
  pause: number;
  /** Share of the time in which a dragon was near. */
  near: number;
  /** Mean and best progress of those that were lost, from 0 to 1. */
  loss: number;
  bestLoss: number;
  /** Latest first kill, in seconds. */
  firstKill: number;
  errors: number;
}

const mean = (values: number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length;

export function summarize(lvid: number, byPlayer: [MannerName, Outcome[]][]): Summary {
  const [[, fights]] = byPlayer;
  const losses = fights.filter(({ won }) => !won).map(({ progress }) => progress);
  const lengths = fights.map(({ seconds }) => seconds);
  return {
    lvid,
    won: Object.fromEntries(
      byPlayer.map(([player, outcomes]) => [player, mean(outcomes.map(({ won }) => Number(won)))]),
    ),
    length: mean(lengths),
    longest: Math.max(...lengths),
    choices: mean(fights.map(({ choices }) => choices)),
    pause: mean(fights.map(({ fought, choices }) => fought / (choices + 1))),
    near: mean(fights.map(({ near }) => near)),
    loss: losses.length > 0 ? mean(losses) : 0.5,
    bestLoss: Math.max(0, ...losses),
    firstKill: Math.max(...fights.map(({ firstKill }) => firstKill)),
    errors: byPlayer.flatMap(([, outcomes]) => outcomes.flatMap(({ errors }) => errors)).length,
  };
}

/** Chapters that everybody should win who steers. */
const EASY = 3;
const CHAPTERS = 36;
/** On average, in seconds. */
const LONGEST = 210;
/** Seconds within which a new player has shot something. */
const FIRST_KILL = 20;

/** How often a level should be won by who plays well. */
export const goalOf = (lvid: number): number => (lvid <= EASY ? 0.96 : 0.6);

/** What is wrong with a level; nothing when it is as it should be. */
export function faultsOf({ lvid, won, length, firstKill }: Summary): string[] {
  const { well, still = 0, first = 0 } = won;
  const isChapter = lvid <= CHAPTERS;
  const [least, most] = lvid <= EASY ? [0.9, 1] : isChapter ? [0.2, 0.9] : [0, 1];
  return [
    well !== undefined && well < least && 'too hard',
    well !== undefined && well > most && 'too easy',
    length > LONGEST && 'too long',
    lvid === 1 && firstKill > FIRST_KILL && 'begins too slowly',
    // The first chapter is won by everybody.
    well !== undefined && isChapter && lvid > 1 && still > well / 2 && 'won without steering',
    well !== undefined && isChapter && lvid > EASY && first > well / 2 && 'won with any card',
  ].filter((fault) => fault !== false);
}

/** What is wrong with the chapters as a whole, and how often they are won on average. */
export function averageOf(summaries: Summary[]): { text: string; isFine: boolean } {
  const average = (player: MannerName, from: number): number => {
    const some = summaries.filter(({ lvid, won }) => lvid >= from && lvid <= CHAPTERS && player in won);
    return mean(some.map(({ won }) => won[player]!));
  };
  const well = average('well', EASY + 1);
  const still = average('still', 2);
  return {
    text: `On average ${percent(well)} are won from chapter ${EASY + 1} on, and ${percent(still)} without steering`,
    isFine: !(well < 0.4 || well > 0.7 || still > 0.25),
  };
}

const percent = (share: number): string => (Number.isNaN(share) ? '–' : `${Math.round(100 * share)}%`);

export function asLine(summary: Summary): string {
  const { lvid, won, length, longest, choices, pause, near, loss, errors } = summary;
  return [
    String(lvid).padStart(6),
    ...Object.entries(won).map(([player, share]) => `${player} ${percent(share).padStart(4)}`),
    `${length.toFixed().padStart(3)} s`,
    `longest ${longest.toFixed().padStart(3)} s`,
    `${choices.toFixed(1).padStart(4)} choices, every ${pause.toFixed(1).padStart(4)} s`,
    `near ${percent(near).padStart(4)}`,
    `lost at ${percent(loss).padStart(3)}`,
    `errors ${errors}`,
    faultsOf(summary).join(', '),
  ]
    .join('  ')
    .trimEnd();
}
