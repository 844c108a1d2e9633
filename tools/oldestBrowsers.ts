/**
 * The oldest browsers that the game supports. Newer syntax is converted for them. Newer functions aren't, so
 * `src/tsconfig.json` only allows functions that these browsers have.
 */
export const OLDEST_SUPPORTED_BROWSERS = ['chrome87', 'ios15'];
