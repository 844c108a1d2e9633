import type { Browser, Page } from 'playwright-core';
import { FIGHT_START_LOG_MESSAGE } from '../logMessages';

const MEASURED_FRAME_COUNT = 180;
const FRAME_RATE = 60;
/** Maximum milliseconds to wait for the measured frames. This is long enough for a busy machine. */
const MEASUREMENT_TIMEOUT_MS = 120_000;

/** A function that opens a fight in the running game, and fills it with as many objects as possible. */
export interface BusyFight {
  /** Name of the file in this folder that contains the function. */
  file: string;
  functionName: string;
}

/** Starts the game in a new page, opens a busy fight, and returns the average CPU time of its frames in milliseconds. */
export async function measureFight(
  browser: Browser,
  address: string,
  { file, functionName }: BusyFight,
): Promise<number> {
  // Use a small page to save drawing time. Only the scripts are measured, and the machine may have no GPU.
  const page = await browser.newPage({ viewport: { width: 150, height: 267 } });
  page.on('pageerror', (error) => console.error(error));
  await page.addInitScript(installFrameCounter, 1000 / FRAME_RATE);
  const fightStarted = page.waitForEvent('console', (message) =>
    message.text().includes(FIGHT_START_LOG_MESSAGE),
  );
  await page.goto(`${address}index.html`);
  await fightStarted;
  await page.evaluate(`import('/${file}.js').then((fight) => fight.${functionName}())`);
  const frameMs = await measureCpuTimePerFrame(page, async () => {
    await page.evaluate('window.frameCount = 0');
    // Check every 100 ms. By default, Playwright checks the condition in each animation frame, which would increase the
    // measured time.
    await page.waitForFunction(`frameCount >= ${MEASURED_FRAME_COUNT}`, null, {
      polling: 100,
      timeout: MEASUREMENT_TIMEOUT_MS,
    });
    return page.evaluate<number>('frameCount');
  });
  await page.close();
  return frameMs;
}

/**
 * Returns how many milliseconds of CPU time the page's scripts need per frame on average, while `playFrames` plays some
 * frames and returns their number. Unlike the duration of a frame, the CPU time doesn't include the time during which
 * other programs use the processor.
 */
export async function measureCpuTimePerFrame(page: Page, playFrames: () => Promise<number>): Promise<number> {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' });
  const getCpuSeconds = async (): Promise<number> => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'ScriptDuration')!.value;
  };
  const cpuSecondsBefore = await getCpuSeconds();
  const frameCount = await playFrames();
  const cpuSeconds = (await getCpuSeconds()) - cpuSecondsBefore;
  await devtools.detach();
  return (cpuSeconds * 1000) / frameCount;
}

/**
 * This function runs in the page. Once `frameCount` is set, it counts the frames, and advances the game's clock by
 * `frameMs` per frame. With the real time, frames would take longer on a busy machine, because the game catches up on
 * lost time.
 */
function installFrameCounter(frameMs: number): void {
  const countingWindow = window as Window & { frameCount?: number };
  const { requestAnimationFrame: requestFrame } = window;
  let gameTime = 0;
  window.requestAnimationFrame = (run) =>
    requestFrame((now) => {
      if (countingWindow.frameCount === undefined) {
        gameTime = now;
      } else {
        gameTime += frameMs;
        countingWindow.frameCount++;
      }
      run(gameTime);
    });
}
