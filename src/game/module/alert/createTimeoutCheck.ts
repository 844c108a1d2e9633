/** Minimum time that is allowed for loading, in seconds of fight time. */
const MIN_TIMEOUT_SECONDS = 1;

/**
 * Returns a function that checks whether something has loaded too late to be displayed. Without this check, everything
 * that was requested during a network outage would appear at once.
 *
 * `seconds` is how long the thing should be visible. If it is 0 or less, the function always returns false.
 */
export function createTimeoutCheck(fight: { readonly gameTime: number } | null, seconds = 0): () => boolean {
  if (!fight || seconds <= 0) return () => false;
  const deadline = fight.gameTime + Math.max(seconds, MIN_TIMEOUT_SECONDS);
  return () => fight.gameTime > deadline;
}
