import '#engine/polyfills';
import { assets, director, log, Prefab } from '#engine';
import { boot } from '#engine/browser/boot';
// Register the component classes of the start scene. All other classes are loaded later.
import '#game/launch/Launcher';

// Notify the page that the game's code is running. Before this, only the page itself could report that the game doesn't
// load.
dispatchEvent(new Event('gamebegins'));

/**
 * The CSS class that makes the page show the right message if the start fails. Until the canvas is open, a failure
 * means that this browser can't run the game.
 */
let failureCssClass = 'unfit';

/** Milliseconds until the first files are requested again after an error. */
const START_SCENE_RETRY_DELAY_MS = 2000;

/**
 * Loads the start scene, and keeps trying until the network is available. Meanwhile, the page offers a button to
 * reload.
 */
async function loadStartScene(): Promise<Prefab> {
  for (;;) {
    try {
      await assets.loadResourcesBundle();
      const scene = await assets.load('scenes/Start', Prefab);
      document.body.className = '';
      return scene;
    } catch (error) {
      log.error('The start scene could not be loaded yet.', error);
      document.body.className = 'failed';
    }
    await new Promise((resolve) => setTimeout(resolve, START_SCENE_RETRY_DELAY_MS));
  }
}

/** Opens the page's canvas and shows the start scene, which then loads the rest of the game. */
async function start(): Promise<void> {
  const canvas = document.querySelector('canvas')!;
  await boot(canvas);
  failureCssClass = 'failed';
  director.runScene(await loadStartScene());
  // Nothing is visible before the next frame, so the loading screen stays until then.
  director.callOnNextFrame(() => {
    canvas.hidden = false;
    document.querySelector('#wait')!.remove();
  });
}

start().catch((error) => {
  log.error('The game could not start.', error);
  document.body.className = failureCssClass;
});
