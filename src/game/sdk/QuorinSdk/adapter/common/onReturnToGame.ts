import { host, system } from '#engine';

/** Milliseconds after the game was covered in which a touch may still have been meant for the game itself. */
const MIN_COVERED_MS = 1000;

/**
 * Calls the action when the game is no longer covered, for example by an ad. Hosts may not report this, so it is
 * recognised by the next touch. The returned function cancels the call.
 */
export function onReturnToGame(action: () => void): () => void {
  const coveredSince = host.now();
  const cancel = () => system.off('touch', onTouch);
  const onTouch = () => {
    if (host.now() - coveredSince < MIN_COVERED_MS) return;
    cancel();
    action();
  };
  system.on('touch', onTouch);
  return cancel;
}
