import type { Browser } from 'playwright-core';
import { FIGHT_START_LOG_MESSAGE } from '../logMessages';

const HARDEST_CHAPTER_ID = 36;
/** Seconds until the dragons of the hardest chapter have advanced as far as they can without beating the hero. */
const SECONDS_UNTIL_DRAGONS_FILL_SCREEN = 100;
const MEASURED_FRAME_COUNT = 180;
const FRAME_RATE = 60;
/** Maximum milliseconds to wait for the measured frames. This is long enough for a busy machine. */
const MEASUREMENT_TIMEOUT_MS = 120_000;

/**
 * Scripts that run in the page after the game has started. Each of them opens a fight and fills it with as many objects
 * as possible.
 */
export const START_CROWDED_CHAPTER_SCRIPT = `import('/fullChapter.js').then(({ startCrowdedChapter }) => startCrowdedChapter(${HARDEST_CHAPTER_ID}, ${SECONDS_UNTIL_DRAGONS_FILL_SCREEN}))`;
export const DRAG_OVER_BACKPACK_SCRIPT = `import('/fullPack.js').then(({ dragItemOverBackpack }) => dragItemOverBackpack())`;
export const START_ENDLESS_WAVE_SCRIPT = `import('/fullPack.js').then(({ startEndlessWave }) => startEndlessWave())`;
export const START_CROWDED_BULLET_RAIN_SCRIPT = `import('/fullMachine.js').then(({ startCrowdedBulletRain }) => startCrowdedBulletRain())`;
export const START_CROWDED_ARMY_BATTLE_SCRIPT = `import('/fullArmies.js').then(({ startCrowdedArmyBattle }) => startCrowdedArmyBattle())`;
export const START_HONEY_PUZZLE_SCRIPT = `import('/fullJar.js').then(({ startHoneyPuzzleWithAllDrops }) => startHoneyPuzzleWithAllDrops())`;
export const START_CROWDED_FRUIT_PUZZLE_SCRIPT = `import('/fullBox.js').then(({ startCrowdedFruitPuzzle }) => startCrowdedFruitPuzzle())`;
export const START_CROWDED_HORDE_DEFENSE_SCRIPT = `import('/fullTide.js').then(({ startCrowdedHordeDefense }) => startCrowdedHordeDefense())`;

/**
 * Starts the game in a new page, and opens a busy fight with `fillScript`. Returns the milliseconds that the scripts
 * need for each of the following frames. `cpuSlowdown` simulates a device that is slower by this factor.
 */
export async function measureFrameTimes(
  browser: Browser,
  address: string,
  fillScript: string,
  cpuSlowdown = 1,
): Promise<number[]> {
  // Use a small page to save drawing time. Only the scripts are measured, and the machine may have no GPU.
  const page = await browser.newPage({ viewport: { width: 150, height: 267 } });
  page.on('pageerror', (error) => console.error(error));
  await page.addInitScript(installFrameTimeRecorder, 1000 / FRAME_RATE);
  const fightStarted = page.waitForEvent('console', (message) =>
    message.text().includes(FIGHT_START_LOG_MESSAGE),
  );
  await page.goto(`${address}index.html`);
  await fightStarted;
  await page.evaluate(fillScript);

  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: cpuSlowdown });
  await page.evaluate('window.times = []');
  // Check every 100 ms. By default, Playwright checks the condition in each animation frame, which would increase the
  // measured times.
  await page.waitForFunction(`times.length >= ${MEASURED_FRAME_COUNT}`, null, {
    polling: 100,
    timeout: MEASUREMENT_TIMEOUT_MS,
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
function installFrameTimeRecorder(frameMs: number): void {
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
