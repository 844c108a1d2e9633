import type { PlayerProgress } from './equipPlayer';
import type { PlayStyleName } from './playStyles';

export interface FightPlan extends PlayerProgress {
  lvid: number;
  /** Seed of all random numbers in the fight. */
  seed: number;
  /** Name of the simulated player. */
  style: PlayStyleName;
  /** Factor for the dragons' hit points, to try out other values. */
  toughness?: number;
}

export interface FightOutcome {
  /** Whether the fight was won without a revive. */
  isWon: boolean;
  /** How far the player got, from 0 to 1. */
  progress: number;
  /** Duration of the whole fight in seconds, including the choices of cards. */
  seconds: number;
  /** Id of the piece of equipment with which the hero started. */
  weapon: number;
  /** Seconds of fighting until the first section was destroyed. */
  firstKillSeconds: number;
  /** Seconds of fighting, without the time in which a pop-up was open, and the number of card choices. */
  fightSeconds: number;
  choiceCount: number;
  /** Share of the fighting time in which a dragon was below the upper third of the screen. */
  nearShare: number;
  /** Maximum brightness of the warning light in front of the hero's line, from 0 to 1. */
  maxGlow: number;
  errors: string[];
}

export const LOST_FIGHT: FightOutcome = {
  isWon: false,
  progress: 0,
  seconds: 0,
  weapon: 0,
  firstKillSeconds: 0,
  fightSeconds: 0,
  choiceCount: 0,
  nearShare: 0,
  maxGlow: 0,
  errors: [],
};
