import { launchChromium } from '../chromium';
import { servePages } from '../servePages';
import { type BusyFight, measureCpuTimePerFrame, measureFight } from './measureFight';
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

/** Each fight is measured in this many pages. The number is odd, so that there is a single median. */
const MEASUREMENTS_PER_FIGHT = 3;
/**
 * The busiest fight of each mode. `limit` is the maximum ratio between its CPU time per frame and that of PixiJS, which
 * draws a picture with as many images as a full chapter.
 */
const BUSY_FIGHTS: (BusyFight & { name: string; limit: number })[] = [
  { name: 'Hardest chapter', file: 'fullChapter', functionName: 'startCrowdedChapter', limit: 2 },
  { name: 'Backpack', file: 'fullPack', functionName: 'dragItemOverBackpack', limit: 0.8 },
  { name: 'Backpack battle', file: 'fullPack', functionName: 'startEndlessWave', limit: 1.1 },
  { name: 'All Out Attack', file: 'fullArmies', functionName: 'startCrowdedArmyBattle', limit: 2 },
  { name: 'Honey puzzle', file: 'fullJar', functionName: 'startHoneyPuzzleWithAllDrops', limit: 2 },
  { name: 'Fruit puzzle', file: 'fullBox', functionName: 'startCrowdedFruitPuzzle', limit: 2 },
  { name: 'Horde Defense', file: 'fullTide', functionName: 'startCrowdedHordeDefense', limit: 2 },
  { name: 'Bullet Rain', file: 'fullMachine', functionName: 'startCrowdedBulletRain', limit: 2 },
];
const benchmarkEntryPoints = {
  bench: BENCHMARK_PAGE_PATH,
  game: 'index.html',
  ...Object.fromEntries(BUSY_FIGHTS.map(({ file }) => [file, `tools/bench/${file}.ts`])),
};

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
    fight: BusyFight,
  ): Promise<{ engineFrameMs: number; pixiFrameMs: number }> => {
    const runs: { engineFrameMs: number; pixiFrameMs: number }[] = [];
    let pixiBefore = await measurePixi();
    while (runs.length < MEASUREMENTS_PER_FIGHT) {
      const engineFrameMs = await measureFight(browser, server.address, fight);
      const pixiAfter = await measurePixi();
      runs.push({ engineFrameMs, pixiFrameMs: (pixiBefore + pixiAfter) / 2 });
      pixiBefore = pixiAfter;
    }
    return runs.sort((a, b) => a.engineFrameMs / a.pixiFrameMs - b.engineFrameMs / b.pixiFrameMs)[
      MEASUREMENTS_PER_FIGHT >> 1
    ];
  };
  console.log('\nThe busiest fights, average CPU time per frame:');
  for (const fight of BUSY_FIGHTS) {
    const { name, limit } = fight;
    printResult({ name, ...(await compareWithPixi(fight)), limit });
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
