import measured from './measured.json';
import { levelAt } from './strength';

/** What a fight of a level may bring to a player with equipment of that mean level. */
export interface Chance {
  /** Probability of a win without a revive. */
  won: number;
  /** Mean progress of the other fights, from 0 to 1. */
  progress: number;
  minutes: number;
}

/** [won, progress, minutes] for a player as strong as the level expects, from `npm run play -- --record`. */
const known: Partial<Record<string, number[]>> = measured;
/** Until a level was played. */
const UNKNOWN = [0.55, 0.7, 3.3];

/** The odds of a win grow by so many times with each level of the equipment. */
const ODDS_A_LEVEL = 2.5;
const CHALLENGES = 10_000;

export function chanceOf(lvid: number, equipment: number): Chance {
  const [won, progress, minutes] = known[lvid] ?? known[lvid % 1000] ?? UNKNOWN;
  // Challenges grow with the player.
  const lead = lvid < CHALLENGES ? equipment - levelAt(lvid % 1000) : 0;
  // Nothing is certain, however few fights were played.
  const share = Math.min(Math.max(won, 0.03), 0.97);
  const odds = (share / (1 - share)) * ODDS_A_LEVEL ** lead;
  return { won: odds / (1 + odds), progress, minutes };
}
