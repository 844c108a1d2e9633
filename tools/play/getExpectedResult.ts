import { getExpectedEquipmentLevel } from './getExpectedEquipmentLevel';
import measured from './measured.json';

/** The expected result of a fight, which depends on the level of the player's equipment. */
interface ExpectedResult {
  /** Probability of a win without a revive. */
  winProbability: number;
  /** Mean progress of the lost fights, from 0 to 1. */
  progress: number;
  fightMinutes: number;
}

/**
 * Measured results by level, for a player whose equipment has the level that is expected there. Each result consists of
 * the fraction of won fights, the mean progress in lost fights, and the minutes per fight. `npm run play -- --record`
 * saves them.
 */
const measuredFightStatsByLevel: Partial<Record<string, number[]>> = measured;
/**
 * Result for levels that haven't been measured yet: fraction of won fights, mean progress in lost fights, and minutes
 * per fight.
 */
const DEFAULT_FIGHT_STATS = [0.55, 0.7, 3.3];

/** For each level that the equipment is better than expected, the odds of a win are multiplied by this factor. */
const WIN_ODDS_FACTOR_PER_EQUIPMENT_LEVEL = 2.5;
const FIRST_CHALLENGE_LEVEL_ID = 10_000;

export function getExpectedResult(lvid: number, equipmentLevel: number): ExpectedResult {
  const [won, progress, minutes] =
    measuredFightStatsByLevel[lvid] ?? measuredFightStatsByLevel[lvid % 1000] ?? DEFAULT_FIGHT_STATS;
  // In challenges, better equipment makes no difference, because the enemies become stronger together with the player.
  const levelLead =
    lvid < FIRST_CHALLENGE_LEVEL_ID ? equipmentLevel - getExpectedEquipmentLevel(lvid % 1000) : 0;
  // Limit the probability, because a few measured fights can't prove that a win or a defeat is certain.
  const winRate = Math.min(Math.max(won, 0.03), 0.97);
  const odds = (winRate / (1 - winRate)) * WIN_ODDS_FACTOR_PER_EQUIPMENT_LEVEL ** levelLead;
  return { winProbability: odds / (1 + odds), progress, fightMinutes: minutes };
}
