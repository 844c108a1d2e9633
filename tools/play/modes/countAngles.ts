import type { Finding, LevelCrew } from './proofs';

const TURN = 360;

interface Range {
  /** So many degrees beside one another have to do: a finger isn't exact. */
  wide: number;
  /** More of them in all, and chance would do. */
  most: number;
}

/** Plays each level once at every angle, and counts those that win. At 0 nobody has aimed. */
export async function countAngles(
  crew: LevelCrew,
  levels: readonly number[],
  player: string,
  { wide, most }: Range,
): Promise<Finding[]> {
  return Promise.all(
    levels.map(async (id) => {
      const angles = Array.from({ length: TURN }, (_, choice) => crew.play({ id, player, choice, seed: 1 }));
      const outcomes = await Promise.all(angles);
      const wins = outcomes.map(({ won }) => won);
      const all = wins.filter(Boolean).length;
      const { from, width } = widest(wins);
      return {
        level: id,
        text: `${String(all).padStart(3)} of ${TURN} angles win, ${width} of them from ${from} on`,
        faults: [width < wide && 'too narrow', all > most && 'too easy', wins[0] && 'wins untouched'].filter(
          (fault) => fault !== false,
        ),
        errors: outcomes.flatMap(({ errors }) => errors),
      };
    }),
  );
}

/** The longest row of wins, which may lead past the full turn. */
function widest(wins: readonly boolean[]): { from: number; width: number } {
  let best = { from: 0, width: 0 };
  for (let from = 0; from < TURN; from++) {
    let width = 0;
    while (width < TURN && wins[(from + width) % TURN]) width++;
    if (width > best.width) best = { from, width };
  }
  return best;
}
