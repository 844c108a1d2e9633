import type { Outfit } from './outfit';

export interface Plan extends Outfit {
  lvid: number;
  /** The player's luck. */
  seed: number;
  isCareless?: boolean;
  /** Factor on the dragons' hit points, to try out others. */
  toughness?: number;
}

export interface Outcome {
  /** Without a revive. */
  won: boolean;
  /** From 0 to 1. */
  progress: number;
  /** Choices included. */
  seconds: number;
  /** When the first section fell. */
  firstKill: number;
  errors: string[];
}

export const LOST: Outcome = { won: false, progress: 0, seconds: 0, firstKill: 0, errors: [] };
