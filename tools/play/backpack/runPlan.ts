import type { PlayerProgress } from '../chapters/applyPlayerProgress';

/**
 * How a simulated player fills the backpack. The player `well` does it carefully. `careless` takes the first card,
 * places whatever fits, and never moves it again. `newcomer` only plays the tutorial of the first battle.
 */
export type PackingStyle = 'well' | 'careless' | 'newcomer';

export interface RunPlan extends PlayerProgress {
  lvid: number;
  /** Seed of all random numbers in the run. */
  seed: number;
  packingStyle: PackingStyle;
  /**
   * Factor for the hit points of the chapter's enemies. `findEnemyHpFactor` tries several to balance the battles.
   */
  enemyHpFactor?: number;
}

export interface RunOutcome {
  /** Whether the run was won without a revive. */
  isWon: boolean;
  /** Number of the last wave that started. */
  wave: number;
  /** Seconds that the waves took at normal speed, without the time for packing between them. */
  fightSeconds: number;
  /** Fraction of the maximum health that was lost in each wave. The first wave has index 0. */
  healthLossPerWave: number[];
  /** Largest fraction of the maximum health that was lost within a few seconds. See `HealthLossTracker`. */
  maxSuddenHealthLoss: number;
  /** Names of the items that never used their skill in a wave, although they had enough time. */
  namesOfUnusedItems: string[];
  errors: string[];
}

export const CRASHED_RUN_OUTCOME: RunOutcome = {
  isWon: false,
  wave: 0,
  fightSeconds: 0,
  healthLossPerWave: [],
  maxSuddenHealthLoss: 0,
  namesOfUnusedItems: [],
  errors: [],
};
