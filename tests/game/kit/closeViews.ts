import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import { LOADING_VIEW_FOLDER, UIManager } from '#game/manager/UIManager';

/**
 * Closes all views one after another, the latest first, so that the next test starts without them. This includes views
 * that only open because another one has closed.
 */
export async function closeViews(game: HeadlessGame): Promise<void> {
  for (;;) {
    UIManager.cleanQueue();
    UIManager.cleanDelayView();
    const latestPath = [...UIManager.views.keys()].findLast((path) => !path.startsWith(LOADING_VIEW_FOLDER));
    if (!latestPath) return;
    UIManager.Close(latestPath);
    await game.runSeconds(0.5);
  }
}
