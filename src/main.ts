import '#engine/newerFunctions';
import { assets, director, log, Prefab } from '#engine';
import { boot } from '#engine/browser/boot';
// Brings the component classes of the start scene; all others come behind it.
import '#game/launch/Launcher';

// Until now only the page could tell that the game doesn't come.
dispatchEvent(new Event('gamebegins'));

/** What the page says when the start fails: until the canvas is open, that this browser can't run the game. */
let failure = 'unfit';

/** Opens the page's canvas and shows the start scene; its launcher does the rest. */
async function start(): Promise<void> {
  const canvas = document.querySelector('canvas')!;
  await boot(canvas);
  failure = 'failed';
  await assets.openResources();
  director.runScene(await assets.load('scenes/Start', Prefab));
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
