/** For so many seconds of the fight even the shortest sight may load. */
const PATIENCE = 1;

/**
 * Tells whether it is too late for something that the fight was to show for some seconds: after an outage all that had
 * been asked for would come at once. What stays, with none or fewer than none, is never late.
 */
export function deadlineFor(fight: { readonly gameTime: number } | null, seconds = 0): () => boolean {
  if (!fight || seconds <= 0) return () => false;
  const end = fight.gameTime + Math.max(seconds, PATIENCE);
  return () => fight.gameTime > end;
}
