import type { PlayerProgress } from './applyPlayerProgress';
import type { PlayStyleName } from './playStyles';

export interface FightPlan extends PlayerProgress {
  lvid: number;
  /** Seed of all random numbers in the fight. */
  seed: number;
  /** Name of the simulated player. */
  style: PlayStyleName;
  /** Factor for the dragons' hit points. `findEnemyHpFactor` tries different factors to balance the fights. */
  enemyHpFactor?: number;
}

export interface FightOutcome {
  /** Whether the fight was won without a revive. */
  isWon: boolean;
  /** How far the player got, from 0 to 1. */
  progress: number;
  /** Duration of the whole fight in seconds, including card choices. */
  seconds: number;
  /** Id of the hero's first weapon. */
  startingWeaponId: number;
  /** Seconds of fighting until the first segment was destroyed. */
  secondsUntilFirstKill: number;
  /** Seconds of fighting, excluding the time during which a pop-up was open. */
  fightSeconds: number;
  /** Number of times that the player chose a card. */
  cardChoiceCount: number;
  /** Fraction of the fighting time during which a dragon was near. See `isDragonNearHero`. */
  fractionOfTimeNearDragon: number;
  /**
   * Maximum brightness of the warning light from 0 to 1. The ground glows red when a dragon comes close to the hero.
   */
  maxWarningBrightness: number;
  errors: string[];
}

export const CRASHED_FIGHT_OUTCOME: FightOutcome = {
  isWon: false,
  progress: 0,
  seconds: 0,
  startingWeaponId: 0,
  secondsUntilFirstKill: 0,
  fightSeconds: 0,
  cardChoiceCount: 0,
  fractionOfTimeNearDragon: 0,
  maxWarningBrightness: 0,
  errors: [],
};
