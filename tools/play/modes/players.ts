import type { Mode } from '#game/config/modes';
import type { LevelPlayer } from './playLevel';

/** Somebody who never touches the screen. */
export const idle: LevelPlayer = { steer: () => null };

/** Those who try the levels of each mode out, by their names. */
export const PLAYERS: Partial<Record<Mode, Record<string, LevelPlayer>>> = {};
