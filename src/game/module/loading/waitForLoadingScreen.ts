import { Time } from '#game/framework/time/Time';
import { UIManager } from '#game/manager/UIManager';

export const LOADING_SCREEN_PATH = 'ui/loading/LoadingMapView';

/**
 * Waits until the loading screen, which was just requested, covers everything below it. If it can't be loaded, stops
 * waiting.
 */
export async function waitForLoadingScreen(): Promise<void> {
  while (
    UIManager.isOpenOrLoading(LOADING_SCREEN_PATH) &&
    !UIManager.getView(LOADING_SCREEN_PATH)?.isCovering
  )
    await Time.wait(0);
}
