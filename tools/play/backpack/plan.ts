import type { Outfit } from '../chapters/outfit';

/** How somebody packs: well, or the first card and whatever fits, once and for all. Newcomers are only taught. */
export type Packing = 'well' | 'careless' | 'newcomer';

export interface RunPlan extends Outfit {
  lvid: number;
  /** The player's luck. */
  seed: number;
  who: Packing;
  /** Factor on the chapter's toughness, to try out others. */
  toughness?: number;
}

export interface RunOutcome {
  /** Without a revive. */
  won: boolean;
  /** The last wave that began. */
  wave: number;
  /** Seconds of its waves alone, at speed 1. */
  fought: number;
  /** What each wave took of his life, and the most that went at once, as shares of all of it: see `Wounds`. */
  lost: number[];
  worst: number;
  /** Pieces that never acted in a wave, though they had time. */
  idle: string[];
  errors: string[];
}

export const LOST: RunOutcome = { won: false, wave: 0, fought: 0, lost: [], worst: 0, idle: [], errors: [] };
