import '#game/launch/features';
import { createGameWithTables } from './createGameWithTables';

/**
 * Creates a `HeadlessGame` with the built assets, the tables and all classes of the game, but without starting the game
 * or logging in.
 */
export const createGameWithAllClasses = createGameWithTables;
