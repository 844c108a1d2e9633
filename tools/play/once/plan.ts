import type { Mode } from '#game/config/modes';

/** A level that is played through once. */
export interface Visit {
  mode: Mode;
  level: number;
}

export interface Ending {
  won: boolean;
  seconds: number;
  errors: string[];
}

export const LOST: Ending = { won: false, seconds: 0, errors: [] };
