import { Time } from '#game/framework/time/Time';
import { UIManager } from '#game/manager/UIManager';
import { loadMode } from './loadMode';
import { getCutMode, Mode } from './world/Mode';

/**
 * The latest fight request, while its mode is loading. `choice` is the value of `UIManager.playerNavigationCount` at
 * the time of the request. If the player opens something else, the count changes and the request is dropped.
 */
let pendingFightRequest: { mode: Mode; choice: number; start: () => void } | null = null;
let isFightStarting = false;

/**
 * Whether a fight is being opened. If the fight's view fails to load, this becomes false, so that the player can try
 * again.
 */
const isFightLoading = (): boolean => isFightStarting || (getCutMode() !== Mode.NONE && UIManager.isLoading);

/**
 * Loads the mode and then calls `start`, which pays for the fight and opens it. This happens only once, no matter how
 * often the player taps. If the player requests another fight in the meantime, only the latest request counts.
 */
export async function requestFight(mode: Mode, start: () => void): Promise<void> {
  if (isFightLoading()) return;
  if (pendingFightRequest?.mode === mode && pendingFightRequest.choice === UIManager.playerNavigationCount) {
    pendingFightRequest.start = start;
    return;
  }
  const request = { mode, choice: ++UIManager.playerNavigationCount, start };
  pendingFightRequest = request;
  const isLoaded = await loadMode(mode);
  if (pendingFightRequest === request) pendingFightRequest = null;
  if (!isLoaded) return;
  isFightStarting = true;
  try {
    request.start();
  } finally {
    // After this delay, the fight's view has been requested, and `UIManager.isLoading` is true until the view is open.
    Time.delay(0.1, () => {
      isFightStarting = false;
    });
  }
}
