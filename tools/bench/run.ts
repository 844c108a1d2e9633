import { launchChromium } from '../chromium';
import { servePages } from '../servePages';
import {
  DRAG_OVER_BACKPACK_SCRIPT,
  measureCpuTimePerFrame,
  measureFight,
  START_CROWDED_ARMY_BATTLE_SCRIPT,
  START_CROWDED_BULLET_RAIN_SCRIPT,
  START_CROWDED_CHAPTER_SCRIPT,
  START_CROWDED_FRUIT_PUZZLE_SCRIPT,
  START_CROWDED_HORDE_DEFENSE_SCRIPT,
  START_ENDLESS_WAVE_SCRIPT,
  START_HONEY_PUZZLE_SCRIPT,
} from './measureFight';
import { measureGameStart } from './measureGameStart';
import { measureGarbagePerFrame } from './measureGarbagePerFrame';
import type { BenchmarkResult } from './page';

const PORT = 5180;
const BENCHMARK_PAGE_PATH = 'tools/bench/index.html';
/** With these headers, the browser's clock is precise enough to time a frame. */
const RESPONSE_HEADERS = {
  'Cross-Origin-Opener-Policy': 'same-origin',
  'Cross-Origin-Embedder-Policy': 'require-corp',
};

const benchmarkEntryPoints = {
  bench: BENCHMARK_PAGE_PATH,
  game: 'index.html',
  fullChapter: 'tools/bench/fullChapter.ts',
  fullPack: 'tools/bench/fullPack.ts',
  fullArmies: 'tools/bench/fullArmies.ts',
  fullBox: 'tools/bench/fullBox.ts',
  fullJar: 'tools/bench/fullJar.ts',
  fullMachine: 'tools/bench/fullMachine.ts',
  fullTide: 'tools/bench/fullTide.ts',
};
/** Each fight is measured in this many pages. The number is odd, so that there is a single median. */
const MEASUREMENTS_PER_FIGHT = 3;
/**
 * The busiest fight of each mode: its name, the script that starts it, and the maximum ratio between its CPU time per
 * frame and that of PixiJS, which draws a picture with as many images as a full chapter.
 */
const BUSY_FIGHTS = [
  ['Hardest chapter', START_CROWDED_CHAPTER_SCRIPT, 2],
  ['Backpack', DRAG_OVER_BACKPACK_SCRIPT, 0.8],
  ['Backpack battle', START_ENDLESS_WAVE_SCRIPT, 1.1],
  ['All Out Attack', START_CROWDED_ARMY_BATTLE_SCRIPT, 2],
  ['Honey puzzle', START_HONEY_PUZZLE_SCRIPT, 2],
  ['Fruit puzzle', START_CROWDED_FRUIT_PUZZLE_SCRIPT, 1.5],
  ['Horde Defense', START_CROWDED_HORDE_DEFENSE_SCRIPT, 2],
  ['Bullet Rain', START_CROWDED_BULLET_RAIN_SCRIPT, 2],
] as const;

const server = await servePages(PORT, benchmarkEntryPoints, RESPONSE_HEADERS);
const browser = await launchChromium();
try {
  const page = await browser.newPage({ viewport: { width: 1600, height: 1400 } });
  page.on('pageerror', (error) => console.error(error));
  page.on('console', (message) => {
    if (message.type() === 'error') console.error(message.text());
  });
  await page.goto(`${server.address}${BENCHMARK_PAGE_PATH}`);
  await page.waitForFunction('"results" in window');
  const results = await page.evaluate<BenchmarkResult[]>('window.results');
  console.log('Test scenes, median time per frame:');
  results.forEach(printResult);
  console.log(
    `garbage         ${formatWithLimit(await measureGarbagePerFrame(page), 100)} KB per frame of the crowd`,
  );

  const measurePixi = () => measureCpuTimePerFrame(page, () => page.evaluate<number>('playPixi()'));
  /**
   * Compares a fight with PixiJS. Both are measured in the same way. PixiJS is measured directly before and after each
   * fight, because the speed of the machine changes within minutes. Returns the median of several comparisons, each with
   * a new page.
   */
  const compareWithPixi = async (
    fillScript: string,
  ): Promise<{ engineFrameMs: number; pixiFrameMs: number }> => {
    const runs: { engineFrameMs: number; pixiFrameMs: number }[] = [];
    let pixiBefore = await measurePixi();
    while (runs.length < MEASUREMENTS_PER_FIGHT) {
      const engineFrameMs = await measureFight(browser, server.address, fillScript);
      const pixiAfter = await measurePixi();
      runs.push({ engineFrameMs, pixiFrameMs: (pixiBefore + pixiAfter) / 2 });
      pixiBefore = pixiAfter;
    }
    return runs.sort((a, b) => a.engineFrameMs / a.pixiFrameMs - b.engineFrameMs / b.pixiFrameMs)[
      MEASUREMENTS_PER_FIGHT >> 1
    ];
  };
  console.log('\nThe busiest fights, average CPU time per frame:');
  for (const [name, fillScript, limit] of BUSY_FIGHTS) {
    printResult({ name, ...(await compareWithPixi(fillScript)), limit });
  }
  console.log();
  await page.close();

  const start = await measureGameStart(browser);
  console.log(
    `start           ${formatWithLimit(start.kilobytesLoadedBeforeStartScene, 500)} KB compressed before the start scene is shown`,
  );
  console.log(
    `login           ${formatWithLimit(start.secondsUntilLogin, 2)} s from opening the page to the end of the login`,
  );
  console.log(
    `fight           ${formatWithLimit(start.secondsUntilFight, 4)} s from opening the page to the first fight`,
  );
  console.log(
    `                ${formatWithLimit(start.kilobytesLoadedBeforeFight, 1800)} KB compressed until then`,
  );
} finally {
  await browser.close();
  await server.close();
}

function formatWithLimit(value: number, limit: number): string {
  return `${value.toPrecision(3)} of ${limit}${value > limit ? ' (TOO MUCH)' : ''}`;
}

function printResult({ name, engineFrameMs, pixiFrameMs, limit }: BenchmarkResult): void {
  const value = pixiFrameMs === undefined ? engineFrameMs : engineFrameMs / pixiFrameMs;
  const compared =
    pixiFrameMs === undefined ? '' : `PixiJS ${pixiFrameMs.toFixed(2)} ms  ratio ${value.toFixed(2)}  `;
  const verdict = value <= limit ? 'ok' : 'TOO SLOW';
  console.log(
    `${name.padEnd(15)} engine ${engineFrameMs.toFixed(2)} ms  ${compared}limit ${limit}  ${verdict}`,
  );
}
