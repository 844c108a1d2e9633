import type { Crew } from '../Crew';

/** How steeply the odds of a win fall with the logarithm of the hit points. */
const SLOPE = 5;
/** Factors that may be right, evenly in their logarithms. */
const POWERS = Array.from({ length: 121 }, (_, i) => (i - 60) / 40);
/** How far the right one is from no change, before the first fight. */
const DOUBT = 0.5;

const chance = (power: number, half: number): number => 1 / (1 + Math.exp(SLOPE * (power - half)));

interface Try {
  lvid: number;
  /** Factor on the hit points of all that comes. */
  toughness?: number;
}

/** Finds the factor on a chapter's hit points with which that share of the fights is won: each says where to look. */
export async function findToughness<Plan extends Try, Outcome extends { won: boolean; errors: string[] }>(
  crew: Crew<Plan, Outcome>,
  plans: Plan[],
  goal: number,
): Promise<number> {
  const odds = POWERS.map((power) => Math.exp(-((power / DOUBT) ** 2) / 2));
  /** With which half of the fights are won. */
  const half = (): number => {
    const sum = odds.reduce((total, share) => total + share, 0);
    return POWERS.reduce((total, power, i) => total + power * odds[i], 0) / sum;
  };
  for (const plan of plans) {
    const power = half();
    const { won } = await crew.play({ ...plan, toughness: Math.exp(power) });
    POWERS.forEach((each, i) => {
      odds[i] *= won ? chance(power, each) : 1 - chance(power, each);
    });
  }
  return Math.exp(half() - Math.log(goal / (1 - goal)) / SLOPE);
}
