import '#engine/minigame/globals';
import { assets, director, log, Prefab } from '#engine';
import { boot } from '#engine/minigame/boot';
import { offerRestart } from '#engine/minigame/restart';
// Brings the component classes of the start scene; all others come behind it.
import '#game/launch/Launcher';

/** As `main.ts` in a page: opens the screen of a mini-game's host and shows the start scene. */
async function start(): Promise<void> {
  await boot();
  await assets.openResources();
  director.runScene(await assets.load('scenes/Start', Prefab));
}

start().catch((error) => {
  log.error('The game could not start.', error);
  offerRestart('加载失败，点击重试\nLoading failed. Tap to try again.');
});
