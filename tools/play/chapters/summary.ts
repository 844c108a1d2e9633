import { CHAPTERS } from '../../../assets/tables/facts/chapters';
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
  /** Share of the won fights in which the ground before the hero glowed red. */
  alarmed: number;
  /** Mean and best progress of those that were lost, from 0 to 1. */
  loss: number;
  bestLoss: number;
  /** Latest first kill, in seconds. */
  firstKill: number;
  /** Of the fights that began with the weapon that was asked for: how many, and how many of them were won. */
  begun: number;
  begunWon: number;
  errors: number;
}

const mean = (values: number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length;

export function summarize(lvid: number, byPlayer: [MannerName, Outcome[]][], first?: number): Summary {
  const [[, fights]] = byPlayer;
  const begun = fights.filter(({ weapon }) => weapon === first);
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
    alarmed: mean(fights.map(({ won, glow }) => Number(won && glow > SEEN))),
    loss: losses.length > 0 ? mean(losses) : 0.5,
    bestLoss: Math.max(0, ...losses),
    firstKill: Math.max(...fights.map(({ firstKill }) => firstKill)),
    begun: begun.length,
    begunWon: begun.filter(({ won }) => won).length,
    errors: byPlayer.flatMap(([, outcomes]) => outcomes.flatMap(({ errors }) => errors)).length,
  };
}

/** How often the first chapters should be won: each is a little harder. */
const GOALS: Partial<Record<MannerName, number[]>> = {
  well: [0.96, 0.95, 0.9, 0.8, 0.75, 0.7, 0.65],
  newcomer: [0.95, 0.85, 0.65, 0.5, 0.4, 0.35],
};
/** All others, by who plays well. */
const GOAL = 0.6;
/** Opacity of the glow from which on nobody overlooks it. */
const SEEN = 0.45;
/** From here on it matters which cards somebody takes: nobody is new any more. */
const CARDS_MATTER = 7;
/** Here everybody learns what the red ground means, and wins all the same. */
const ALARMING = 2;
/** On average, in seconds. */
const LONGEST = 210;
/** Seconds of fight within which the first section falls: for new players, and where a late start loses the fight. */
const FIRST_KILL: Partial<Record<number, number>> = { 1: 20, 35: 10, 36: 10 };

/** How often a level should be won by this player; nothing when that doesn't matter. */
export const goalOf = (lvid: number, player: MannerName): number | undefined =>
  GOALS[player]?.[lvid - 1] ?? (player === 'well' ? GOAL : undefined);

/** So far beside its goal a level may be: in thirty fights that is chance, the less the surer they should be won. */
const room = (goal: number): number => Math.sqrt(goal * (1 - goal)) / 2;

/** Whoever leaves out a part of playing wins half as often at most. `chance`: how much of its room is allowed for. */
const isTooGood = (share: number, well: number, chance = 1): boolean =>
  share > well / 2 + chance * room(well / 2);

/** Where both goals can't be had, the newcomer's counts: there a chapter is too easy only if it is so for him. */
function faultsOfGoals({ lvid, won }: Summary): (string | false)[] {
  const deciding: MannerName = goalOf(lvid, 'newcomer') ? 'newcomer' : 'well';
  return Object.entries(won).flatMap(([player, share]) => {
    const goal = goalOf(lvid, player as MannerName);
    if (goal === undefined) return [];
    return [
      share < goal - room(goal) && (player === 'well' ? 'too hard' : `too hard for a ${player}`),
      share > goal + room(goal) && player === deciding && 'too easy',
    ];
  });
}

/** What is wrong with a level; nothing when it is as it should be. */
export function faultsOf(summary: Summary): string[] {
  const { lvid, won, length, firstKill, alarmed } = summary;
  const { well, still = 0, first = 0 } = won;
  const isChapter = lvid <= CHAPTERS;
  return [
    ...(isChapter ? faultsOfGoals(summary) : []),
    lvid === ALARMING && well !== undefined && alarmed < 0.5 && 'without danger',
    length > LONGEST && 'too long',
    firstKill > (FIRST_KILL[lvid] ?? Number.POSITIVE_INFINITY) && 'begins too slowly',
    // The first chapter is won by everybody.
    well !== undefined && isChapter && lvid > 1 && isTooGood(still, well, 0.5) && 'won without steering',
    well !== undefined && isChapter && lvid >= CARDS_MATTER && isTooGood(first, well) && 'won with any card',
  ].filter((fault) => fault !== false);
}

/** What is wrong with the chapters as a whole, and how often they are won on average. */
export function averageOf(summaries: Summary[]): { text: string; isFine: boolean } {
  const average = (player: MannerName, from: number): number => {
    const some = summaries.filter(({ lvid, won }) => lvid >= from && lvid <= CHAPTERS && player in won);
    return mean(some.map(({ won }) => won[player]!));
  };
  const well = average('well', CARDS_MATTER);
  const first = average('first', CARDS_MATTER);
  const still = average('still', 2);
  return {
    text: `On average ${percent(well)} are won from chapter ${CARDS_MATTER} on, ${percent(first)} with any card, and ${percent(still)} without steering`,
    // Over so many fights there is no chance.
    isFine: !(well < 0.4 || well > 0.7 || first > well / 2 || still > 0.25),
  };
}

const percent = (share: number): string => (Number.isNaN(share) ? '–' : `${Math.round(100 * share)}%`);

export function asLine(summary: Summary): string {
  const { lvid, won, length, longest, choices, pause, near, loss, begun, begunWon, errors } = summary;
  return [
    String(lvid).padStart(6),
    ...Object.entries(won).map(([player, share]) => `${player} ${percent(share).padStart(4)}`),
    `${length.toFixed().padStart(3)} s`,
    `longest ${longest.toFixed().padStart(3)} s`,
    `${choices.toFixed(1).padStart(4)} choices, every ${pause.toFixed(1).padStart(4)} s`,
    `near ${percent(near).padStart(4)}`,
    `lost at ${percent(loss).padStart(3)}`,
    begun > 0 && `${begunWon} of ${begun} won with the weapon`,
    `errors ${errors}`,
    faultsOf(summary).join(', '),
  ]
    .filter((part) => part !== false)
    .join('  ')
    .trimEnd();
}
