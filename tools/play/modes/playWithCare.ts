import { type LevelOutcome, RESTS } from './plan';
import type { Finding, LevelCrew } from './proofs';

const TRIES = 20;
/** With each choice, before the best one is taken. Neighbouring seeds bring similar luck. */
const TRYOUTS = 5;
const SEED_STEP = 101;
/** Shares that win: a thumb that follows, and one that rests at the best place. */
const FIRST = { care: [0.9, 1], rest: [0, 0.3] } as const;
const LATER = { care: [0.5, 0.9], rest: [0, 0.1] } as const;
const LONGEST = 180;

const mean = (values: number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length;
const wonOf = (outcomes: LevelOutcome[]): number => mean(outcomes.map(({ won }) => Number(won)));
/** Where nobody wins, whoever held out longer chose better. */
const successOf = (outcomes: LevelOutcome[]): number =>
  mean(outcomes.map(({ won, seconds }) => (won ? LONGEST : Math.min(seconds, LONGEST) / 10)));
const percent = (share: number): string => `${Math.round(100 * share)}%`.padStart(4);

interface Options {
  /** Shots, pieces or units at once. */
  most: number;
  /** Ways to play with care. */
  choices?: number;
  /** Chance evens out within a fight: who plays well enough always wins. */
  isEven?: boolean;
}

/**
 * Whether the thumb decides: each level is played with care, and by a thumb that rests. Who has a choice takes what did
 * best when all were tried out.
 */
export async function playWithCare(
  crew: LevelCrew,
  levels: readonly number[],
  { most, choices = 1, isEven = false }: Options,
): Promise<Finding[]> {
  const play = (id: number, player: string, choice: number, tries: number, step = 1) =>
    Promise.all(
      Array.from({ length: tries }, (_, i) => crew.play({ id, player, choice, seed: 1 + step * i })),
    );
  const playBest = async (id: number, player: string, options: number) => {
    if (options === 1) return play(id, player, 0, TRIES);
    const tried = await Promise.all(
      Array.from({ length: options }, (_, choice) => play(id, player, choice, TRYOUTS, SEED_STEP)),
    );
    const success = tried.map(successOf);
    return play(id, player, success.indexOf(Math.max(...success)), TRIES);
  };
  return Promise.all(
    levels.map(async (id, n) => {
      const [care, rest] = await Promise.all([playBest(id, 'care', choices), playBest(id, 'rest', RESTS)]);
      const all = [...care, ...rest];
      const longest = Math.max(...all.map(({ seconds }) => seconds));
      const crowd = Math.max(...all.map((outcome) => outcome.most));
      const range = n === 0 ? FIRST : LATER;
      const won = wonOf(care);
      const wonAtRest = wonOf(rest);
      return {
        level: id,
        text: `with care ${percent(won)}  at rest ${percent(wonAtRest)}  ${mean(care.map(({ seconds }) => seconds)).toFixed()} s, longest ${longest.toFixed()} s  at most ${crowd} at once`,
        faults: [
          won < range.care[0] && 'too hard',
          won > range.care[1] && !isEven && 'too easy',
          wonAtRest > range.rest[1] && 'wins by itself',
          longest > LONGEST && 'too long',
          crowd > most && 'too much at once',
        ].filter((fault) => fault !== false),
        errors: all.flatMap(({ errors }) => errors),
      };
    }),
  );
}
