import { host, system } from '#engine';

/** Milliseconds in which a touch was still meant for the game that was just covered. */
const COVERING = 1000;

/** A host that covered the game may forget to say when it lies open again: a touch tells. The answer calls it off. */
export function onUncovered(action: () => void): () => void {
  const since = host.now();
  const callOff = () => system.off('touch', hear);
  const hear = () => {
    if (host.now() - since < COVERING) return;
    callOff();
    action();
  };
  system.on('touch', hear);
  return callOff;
}
