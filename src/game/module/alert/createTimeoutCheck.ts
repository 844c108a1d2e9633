/** Loading times up to this are always accepted, in seconds of fight time. */
const MIN_TIMEOUT_SECONDS = 1;

/**
 * Returns a function that tells whether something that is displayed for `seconds` has loaded too late. Without this
 * check, everything that was requested during a network outage would appear at once. With 0 seconds or less, it is
 * never too late.
 */
export function createTimeoutCheck(fight: { readonly gameTime: number } | null, seconds = 0): () => boolean {
  if (!fight || seconds <= 0) return () => false;
  const end = fight.gameTime + Math.max(seconds, MIN_TIMEOUT_SECONDS);
  return () => fight.gameTime > end;
}
