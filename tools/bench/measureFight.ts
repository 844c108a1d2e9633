import type { Browser } from 'playwright-core';
import { FIGHT_START_MESSAGE } from '../logMessages';

const HARDEST_CHAPTER = 36;
/** Seconds until the dragons of the hardest chapter have advanced as far as they can without beating the hero. */
const CHAPTER_SECONDS = 100;
const CPU_SLOWDOWN = 4;
const MEASURED_FRAMES = 180;

/** The game's page. `times` contains how many milliseconds of script each frame took. */
type TimedWindow = Window & { times: number[] };

/**
 * Scripts that run in the page after the game has started. Each of them opens a fight and fills it with as many objects
 * as possible.
 */
export const FILL_CHAPTER_SCRIPT = `import('/fullChapter.js').then(({ fillChapter }) => fillChapter(${HARDEST_CHAPTER}, ${CHAPTER_SECONDS}))`;
export const DRAG_OVER_PACK_SCRIPT = `import('/fullPack.js').then(({ dragOverPack }) => dragOverPack())`;
export const FIGHT_WAVE_SCRIPT = `import('/fullPack.js').then(({ fightWave }) => fightWave())`;
export const FILL_MACHINE_SCRIPT = `import('/fullMachine.js').then(({ fillMachine }) => fillMachine())`;
export const FILL_ARMIES_SCRIPT = `import('/fullArmies.js').then(({ fillArmies }) => fillArmies())`;
export const POUR_HONEY_SCRIPT = `import('/fullJar.js').then(({ pourHoney }) => pourHoney())`;
export const STIR_FRUITS_SCRIPT = `import('/fullBox.js').then(({ stirFruits }) => stirFruits())`;
export const FILL_TIDE_SCRIPT = `import('/fullTide.js').then(({ fillTide }) => fillTide())`;

/**
 * Starts the game, runs `fillScript`, and then measures how many milliseconds of script a typical frame takes.
 * `frame` is the result on this machine, and `slowFrame` the result on a simulated slow device.
 */
export async function measureFight(
  browser: Browser,
  address: string,
  fillScript: string,
): Promise<{ frame: number; slowFrame: number }> {
  // The page is small, because this measures the script and not the GPU, which the machine may not have.
  const page = await browser.newPage({ viewport: { width: 150, height: 267 } });
  page.on('pageerror', (error) => console.error(error));
  await page.addInitScript(() => {
    const { requestAnimationFrame: requestFrame } = window;
    const timedWindow = window as unknown as TimedWindow;
    timedWindow.times = [];
    window.requestAnimationFrame = (run) =>
      requestFrame((now) => {
        const begin = performance.now();
        run(now);
        timedWindow.times.push(performance.now() - begin);
      });
  });
  const fightStarted = page.waitForEvent('console', (message) =>
    message.text().includes(FIGHT_START_MESSAGE),
  );
  await page.goto(`${address}index.html`);
  await fightStarted;
  await page.evaluate(fillScript);

  const measureTimes = async (): Promise<number[]> => {
    await page.evaluate('times.length = 0');
    await page.waitForFunction(
      (frames) => (window as unknown as TimedWindow).times.length >= frames,
      MEASURED_FRAMES,
      {
        timeout: 120_000,
      },
    );
    return page.evaluate<number[]>('times');
  };
  const times = await measureTimes();
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN });
  // The browser simulates a slow device by pausing the script. Only a few frames are affected, but they take long, so
  // the mean is used here instead of the median.
  const slowedTimes = await measureTimes();
  await page.close();
  return {
    frame: times.sort((a, b) => a - b)[times.length >> 1],
    slowFrame: slowedTimes.reduce((sum, each) => sum + each, 0) / slowedTimes.length,
  };
}
