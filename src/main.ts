import '#engine/newerFunctions';
import { assets, director, log, Prefab } from '#engine';
import { boot } from '#engine/browser/boot';
// Brings the component classes of the start scene; all others come behind it.
import '#game/launch/Launcher';

// Until now only the page could tell that the game doesn't come.
dispatchEvent(new Event('gamebegins'));

/** What the page says when the start fails: until the canvas is open, that this browser can't run the game. */
let failure = 'unfit';

/** Milliseconds until the first files are asked for again, though nobody taps. */
const ASK_AGAIN = 2000;

/** It comes whenever the network does; until then the page offers to start over. */
async function loadScene(): Promise<Prefab> {
  for (;;) {
    try {
      await assets.openResources();
      const scene = await assets.load('scenes/Start', Prefab);
      document.body.className = '';
      return scene;
    } catch (error) {
      log.error('The game can’t start yet.', error);
      document.body.className = 'failed';
    }
    await new Promise((resolve) => setTimeout(resolve, ASK_AGAIN));
  }
}

/** Opens the page's canvas and shows the start scene; its launcher does the rest. */
async function start(): Promise<void> {
  const canvas = document.querySelector('canvas')!;
  await boot(canvas);
  failure = 'failed';
  director.runScene(await loadScene());
  // The next frame is the first with something to see.
  director.nextTurn(() => {
    canvas.hidden = false;
    document.querySelector('#wait')!.remove();
  });
}

start().catch((error) => {
  log.error('The game could not start.', error);
  document.body.className = failure;
});
