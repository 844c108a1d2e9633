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

/** Seconds that the browser has to restore a lost GPU context before the player is asked to reload the page. */
const MAX_GPU_RECOVERY_SECONDS = 5;

/** Displays a message if the browser doesn't restore a lost GPU context, because the canvas then stays empty. */
function watchGpuContext(canvas: HTMLCanvasElement): void {
  let timer: ReturnType<typeof setInterval>;
  canvas.addEventListener('webglcontextlost', () => {
    let lostSeconds = 0;
    timer = setInterval(() => {
      // Browsers only restore the context while the page is visible.
      lostSeconds = document.hidden ? 0 : lostSeconds + 1;
      if (lostSeconds >= MAX_GPU_RECOVERY_SECONDS) document.body.className = 'lost';
    }, 1000);
  });
  canvas.addEventListener('webglcontextrestored', () => {
    clearInterval(timer);
    document.body.className = '';
  });
}

/** Opens the page's canvas and shows the start scene, which then loads the rest of the game. */
async function start(): Promise<void> {
  const canvas = document.querySelector('canvas')!;
  await boot(canvas);
  watchGpuContext(canvas);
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
