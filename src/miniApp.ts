import '#engine/miniApp/globals';
import { assets, director, log, Prefab } from '#engine';
import { boot } from '#engine/miniApp/boot';
import { offerRestart } from '#engine/miniApp/restart';
// Register the component classes of the start scene. All other classes are loaded later.
import '#game/launch/Launcher';
import { LOADING_FAILED_TEXT } from '#game/launch/RetryButton';

/** Opens the screen of the mini-app platform and shows the start scene. `main.ts` does the same in a web page. */
async function start(): Promise<void> {
  await boot();
  await assets.loadResourcesBundle();
  director.runScene(await assets.load('scenes/Start', Prefab));
}

start().catch((error) => {
  log.error('The game could not start.', error);
  offerRestart(LOADING_FAILED_TEXT);
});
