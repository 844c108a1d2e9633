import { Time } from '#game/framework/time/Time';
import { UIManager } from '#game/manager/UIManager';
import { getCutMode, Mode } from './Mode';
import { prepare } from './prepare';

/** What the player asked for last, and which of his choices that was: until he makes another, it is fetched. */
let wanted: { mode: Mode; choice: number; start: () => void } | null = null;
let isStarting = false;

/** Whether a fight is on its way. One that never came can be started again. */
const isComing = (): boolean => isStarting || (getCutMode() !== Mode.NONE && UIManager.isLoading);

/**
 * Runs `start`, which pays for a fight of the mode and opens it: once, however often the player taps. Another fight that
 * he asks for meanwhile takes its place.
 */
export async function startOnce(mode: Mode, start: () => void): Promise<void> {
  if (isComing()) return;
  if (wanted?.mode === mode && wanted.choice === UIManager.choices) {
    wanted.start = start;
    return;
  }
  const request = { mode, choice: ++UIManager.choices, start };
  wanted = request;
  const isThere = await prepare(mode);
  if (wanted === request) wanted = null;
  if (!isThere) return;
  isStarting = true;
  try {
    request.start();
  } finally {
    // By then its view is asked for.
    Time.delay(0.1, () => {
      isStarting = false;
    });
  }
}
