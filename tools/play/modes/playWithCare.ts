import type { LevelOutcome } from './plan';
import type { Finding, LevelCrew } from './proofs';

const TRIES = 20;
/** With each choice, before the best one is taken. Neighbouring seeds bring similar luck. */
const TRYOUTS = 5;
const SEED_STEP = 101;
/** Shares that win: somebody who plays with care, and somebody who never touches the screen. */
const FIRST = { care: [0.9, 1], idle: [0, 0.3] } as const;
const LATER = { care: [0.5, 0.9], idle: [0, 0.1] } as const;
const LONGEST = 180;

const mean = (values: number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length;
const wonOf = (outcomes: LevelOutcome[]): number => mean(outcomes.map(({ won }) => Number(won)));
/** Where nobody wins, whoever held out longer chose better. */
const successOf = (outcomes: LevelOutcome[]): number =>
  mean(outcomes.map(({ won, seconds }) => (won ? LONGEST : Math.min(seconds, LONGEST) / 10)));
const percent = (share: number): string => `${Math.round(100 * share)}%`.padStart(4);

/**
 * Whether the thumb decides: each level is played with care and without a touch. With choices, the one that did best
 * when all were tried out is played.
 */
export async function playWithCare(
  crew: LevelCrew,
  levels: readonly number[],
  { most, choices = 1 }: { most: number; choices?: number },
): Promise<Finding[]> {
  const play = (id: number, player: string, choice: number, tries: number, step = 1) =>
    Promise.all(
      Array.from({ length: tries }, (_, i) => crew.play({ id, player, choice, seed: 1 + step * i })),
    );
  return Promise.all(
    levels.map(async (id, n) => {
      const options = Array.from({ length: choices }, (_, choice) => choice);
      const tried =
        choices > 1
          ? await Promise.all(options.map((choice) => play(id, 'care', choice, TRYOUTS, SEED_STEP)))
          : [];
      const success = tried.map(successOf);
      const best = Math.max(0, success.indexOf(Math.max(...success)));
      const [care, idle] = await Promise.all([play(id, 'care', best, TRIES), play(id, 'idle', 0, TRIES)]);
      const all = [...care, ...idle];
      const longest = Math.max(...all.map(({ seconds }) => seconds));
      const crowd = Math.max(...all.map((outcome) => outcome.most));
      const range = n === 0 ? FIRST : LATER;
      const won = wonOf(care);
      const wonIdle = wonOf(idle);
      return {
        level: id,
        text: `with care ${percent(won)}  untouched ${percent(wonIdle)}  ${mean(care.map(({ seconds }) => seconds)).toFixed()} s, longest ${longest.toFixed()} s  at most ${crowd} at once`,
        faults: [
          won < range.care[0] && 'too hard',
          won > range.care[1] && 'too easy',
          wonIdle > range.idle[1] && 'wins by itself',
          longest > LONGEST && 'too long',
          crowd > most && 'too much at once',
        ].filter((fault) => fault !== false),
        errors: all.flatMap(({ errors }) => errors),
      };
    }),
  );
}
