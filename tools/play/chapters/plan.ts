import type { MannerName } from './manners';
import type { Outfit } from './outfit';

export interface Plan extends Outfit {
  lvid: number;
  /** The player's luck. */
  seed: number;
  /** Who plays. */
  manner: MannerName;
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
  /** The piece of equipment with which he began. */
  weapon: number;
  /** Seconds of fight until the first section fell. */
  firstKill: number;
  /** Seconds in which nothing was open, and the choices of cards between them. */
  fought: number;
  choices: number;
  /** Share of that time in which a dragon was below the screen's upper third. */
  near: number;
  /** How brightly the ground before the hero's line glowed at most, from 0 to 1. */
  glow: number;
  errors: string[];
}

export const LOST: Outcome = {
  won: false,
  progress: 0,
  seconds: 0,
  weapon: 0,
  firstKill: 0,
  fought: 0,
  choices: 0,
  near: 0,
  glow: 0,
  errors: [],
};
