import type { Browser } from 'playwright-core';
import { FIGHT_START_MESSAGE } from '../logMessages';

const HARDEST_CHAPTER_ID = 36;
/** Seconds until the dragons of the hardest chapter have advanced as far as they can without beating the hero. */
const CHAPTER_FILLING_SECONDS = 100;
const MEASURED_FRAMES = 180;
const FRAME_RATE = 60;
/** Maximum milliseconds to wait for the measured frames. This is long enough for a busy machine. */
const TIMEOUT_MS = 120_000;

/**
 * Scripts that run in the page after the game has started. Each of them opens a fight and fills it with as many objects
 * as possible.
 */
export const FILL_CHAPTER_SCRIPT = `import('/fullChapter.js').then(({ fillChapter }) => fillChapter(${HARDEST_CHAPTER_ID}, ${CHAPTER_FILLING_SECONDS}))`;
export const DRAG_OVER_PACK_SCRIPT = `import('/fullPack.js').then(({ dragOverPack }) => dragOverPack())`;
export const FIGHT_WAVE_SCRIPT = `import('/fullPack.js').then(({ fightWave }) => fightWave())`;
export const FILL_MACHINE_SCRIPT = `import('/fullMachine.js').then(({ fillMachine }) => fillMachine())`;
export const FILL_ARMIES_SCRIPT = `import('/fullArmies.js').then(({ fillArmies }) => fillArmies())`;
export const POUR_HONEY_SCRIPT = `import('/fullJar.js').then(({ pourHoney }) => pourHoney())`;
export const STIR_FRUITS_SCRIPT = `import('/fullBox.js').then(({ stirFruits }) => stirFruits())`;
export const FILL_TIDE_SCRIPT = `import('/fullTide.js').then(({ fillTide }) => fillTide())`;

/**
 * Starts the game in a new page, and opens a busy fight with `fillScript`. Returns the milliseconds that the scripts
 * need for each of the following frames. `cpuSlowdown` simulates a device that is slower by this factor.
 */
export async function measureFight(
  browser: Browser,
  address: string,
  fillScript: string,
  cpuSlowdown = 1,
): Promise<number[]> {
  // Use a small page to save drawing time. Only the scripts are measured, and the machine may have no GPU.
  const page = await browser.newPage({ viewport: { width: 150, height: 267 } });
  page.on('pageerror', (error) => console.error(error));
  await page.addInitScript(recordFrameTimes, 1000 / FRAME_RATE);
  const fightStarted = page.waitForEvent('console', (message) =>
    message.text().includes(FIGHT_START_MESSAGE),
  );
  await page.goto(`${address}index.html`);
  await fightStarted;
  await page.evaluate(fillScript);

  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: cpuSlowdown });
  await page.evaluate('window.times = []');
  // Check every 100 ms. By default, Playwright checks the condition in each animation frame, which would increase the
  // measured times.
  await page.waitForFunction(`times.length >= ${MEASURED_FRAMES}`, null, {
    polling: 100,
    timeout: TIMEOUT_MS,
  });
  const times = await page.evaluate<number[]>('times');
  await page.close();
  return times;
}

/**
 * This function runs in the page. Once `times` is set, it measures each frame, and advances the game's clock by
 * `frameMs` per frame. With the real time, frames would take longer on a busy machine, because the game catches up on
 * lost time.
 */
function recordFrameTimes(frameMs: number): void {
  const timedWindow = window as Window & { times?: number[] };
  const { requestAnimationFrame: requestFrame } = window;
  let gameTime = 0;
  window.requestAnimationFrame = (run) =>
    requestFrame((now) => {
      gameTime = timedWindow.times ? gameTime + frameMs : now;
      const startTime = performance.now();
      run(gameTime);
      timedWindow.times?.push(performance.now() - startTime);
    });
}
