import type { Outcome } from './plan';

/** How a level's fights went. */
export interface Summary {
  lvid: number;
  /** Share of the fights that were won without a revive. */
  won: number;
  /** Mean and longest, in seconds. */
  length: number;
  longest: number;
  /** Mean and best progress of those that were lost, from 0 to 1. */
  loss: number;
  bestLoss: number;
  /** Latest first kill, in seconds. */
  firstKill: number;
  errors: number;
}

const mean = (values: number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length;

export function summarize(lvid: number, outcomes: Outcome[]): Summary {
  const losses = outcomes.filter(({ won }) => !won).map(({ progress }) => progress);
  const lengths = outcomes.map(({ seconds }) => seconds);
  return {
    lvid,
    won: mean(outcomes.map(({ won }) => Number(won))),
    length: mean(lengths),
    longest: Math.max(...lengths),
    loss: losses.length > 0 ? mean(losses) : 0.5,
    bestLoss: Math.max(0, ...losses),
    firstKill: Math.max(...outcomes.map(({ firstKill }) => firstKill)),
    errors: outcomes.flatMap(({ errors }) => errors).length,
  };
}

/** Chapters that everybody should win. */
const EASY = 3;
const CHAPTERS = 36;
const LONGEST = 300;
/** Seconds within which a new player has shot something. */
const FIRST_KILL = 20;

/** What is wrong with a level; nothing when it is as it should be. */
export function faultsOf({ lvid, won, longest, firstKill }: Summary): string[] {
  const [least, most] = lvid <= EASY ? [0.9, 1] : lvid <= CHAPTERS ? [0.2, 0.9] : [0, 1];
  return [
    won < least && 'too hard',
    won > most && 'too easy',
    longest > LONGEST && 'too long',
    lvid === 1 && firstKill > FIRST_KILL && 'begins too slowly',
  ].filter((fault) => fault !== false);
}

/** Of the chapters after the easy ones: how many are won on average, and whether that is in range. */
export function averageOf(summaries: Summary[]): { won: number; isFine: boolean } | null {
  const later = summaries.filter(({ lvid }) => lvid > EASY && lvid <= CHAPTERS);
  if (later.length === 0) return null;
  const won = mean(later.map((summary) => summary.won));
  return { won, isFine: won >= 0.4 && won <= 0.7 };
}

const percent = (share: number): string => `${Math.round(100 * share)}%`;

export function asLine(summary: Summary): string {
  const { lvid, won, length, longest, bestLoss, errors } = summary;
  return [
    String(lvid).padStart(6),
    `won ${percent(won).padStart(4)}`,
    `${length.toFixed().padStart(3)} s`,
    `longest ${longest.toFixed().padStart(3)} s`,
    `best loss ${percent(bestLoss).padStart(3)}`,
    `errors ${errors}`,
    faultsOf(summary).join(', '),
  ]
    .join('  ')
    .trimEnd();
}
