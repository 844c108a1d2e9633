import { platform, system } from '#engine';

/** Touches are ignored for this long after the game was covered, because the player may still be touching it. */
const MIN_TOUCH_DELAY_MS = 1000;

/**
 * Calls the action when the game is no longer covered, for example by an ad. Platforms may not report this, so the game
 * waits for the next touch instead. The returned function cancels the call.
 */
export function runWhenPlayerReturns(action: () => void): () => void {
  const coveredSince = platform.now();
  const cancel = () => system.off('touch', onTouch);
  const onTouch = () => {
    // The clock may have been set back in the meantime.
    if (Math.abs(platform.now() - coveredSince) < MIN_TOUCH_DELAY_MS) return;
    cancel();
    action();
  };
  system.on('touch', onTouch);
  return cancel;
}
