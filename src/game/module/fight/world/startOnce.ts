import { Time } from '#game/framework/time/Time';
import { UIManager } from '#game/manager/UIManager';
import { getCutMode, Mode } from './Mode';
import { prepare } from './prepare';

let isStarting = false;

/** Whether a fight is on its way. One that never came can be started again. */
const isComing = (): boolean => isStarting || (getCutMode() !== Mode.NONE && UIManager.isLoading);

/** Runs `start`, which pays for a fight of the mode and opens it: once, however often the player taps. */
export async function startOnce(mode: Mode, start: () => void): Promise<void> {
  if (isComing()) return;
  isStarting = true;
  try {
    if (await prepare(mode)) start();
  } finally {
    // By then its view is asked for.
    Time.delay(0.1, () => {
      isStarting = false;
    });
  }
}
