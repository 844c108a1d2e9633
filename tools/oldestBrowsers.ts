/** Syntax that these don't know is written in an older way. `src/tsconfig.json` holds the functions to their age. */
export const OLDEST_BROWSERS = ['chrome87', 'ios15'];
