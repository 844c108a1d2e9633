import type { Mode } from '#game/config/modes';

/** A level that is played once, to check that its mode works. */
export interface LevelVisit {
  mode: Mode;
  level: number;
}

export interface FightResult {
  isWon: boolean;
  seconds: number;
  errors: string[];
}

export const CRASHED_FIGHT_RESULT: FightResult = { isWon: false, seconds: 0, errors: [] };
