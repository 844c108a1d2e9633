import { launchChromium } from '../chromium';
import { servePages } from '../servePages';
import {
  FULL_ARMIES,
  FULL_BOX,
  FULL_CHAPTER,
  FULL_JAR,
  FULL_MACHINE,
  FULL_PACK,
  FULL_TIDE,
  FULL_WAVE,
  timeFight,
} from './fight';
import { weighGarbage } from './garbage';
import type { Result } from './page';
import { timeStart } from './start';

const PORT = 5180;
const PAGE = 'tools/bench/index.html';
/** With these headers the browser's clock is fine enough to time a frame. */
const HEADERS = {
  'Cross-Origin-Opener-Policy': 'same-origin',
  'Cross-Origin-Embedder-Policy': 'require-corp',
};

const pages = {
  bench: PAGE,
  game: 'index.html',
  fullChapter: 'tools/bench/fullChapter.ts',
  fullPack: 'tools/bench/fullPack.ts',
  fullArmies: 'tools/bench/fullArmies.ts',
  fullBox: 'tools/bench/fullBox.ts',
  fullJar: 'tools/bench/fullJar.ts',
  fullMachine: 'tools/bench/fullMachine.ts',
  fullTide: 'tools/bench/fullTide.ts',
};
/** The fullest moments of the other modes; the limits count in times of the bare picture. */
const SCENES = [
  ['packing', FULL_PACK, 4],
  ['wave', FULL_WAVE, 4],
  ['armies', FULL_ARMIES, 3],
  ['honey', FULL_JAR, 1],
  ['fruits', FULL_BOX, 1],
  ['tide', FULL_TIDE, 3],
  ['machine', FULL_MACHINE, 2.5],
] as const;

const server = await servePages(PORT, pages, HEADERS);
const browser = await launchChromium();
try {
  const page = await browser.newPage({ viewport: { width: 1600, height: 1400 } });
  page.on('pageerror', (error) => console.error(error));
  page.on('console', (message) => {
    if (message.type() === 'error') console.error(message.text());
  });
  await page.goto(`${server.address}${PAGE}`);
  await page.waitForFunction('"results" in window');
  const results = await page.evaluate<Result[]>('window.results');
  results.forEach(print);
  console.log(`garbage  ${judge(await weighGarbage(page), 100)} KB a frame of the crowd`);

  /** Beside each scene: the machine's own pace changes within minutes. */
  const timeBare = () => page.evaluate<number>('timeBare()');
  const { frame, slowFrame } = await timeFight(browser, server.address, FULL_CHAPTER);
  print({ name: 'fullest', ours: frame, bare: await timeBare(), limit: 4 });
  print({ name: 'slowed', ours: slowFrame, limit: 16 });
  for (const [name, scene, limit] of SCENES) {
    const { frame: ours } = await timeFight(browser, server.address, scene);
    print({ name, ours, bare: await timeBare(), limit });
  }
  await page.close();

  const start = await timeStart(browser);
  console.log(`start    ${judge(start.sceneKilobytes, 500)} KB compressed before the start scene shows`);
  console.log(`login    ${judge(start.loginSeconds, 2)} s from the page to its end`);
  console.log(`fight    ${judge(start.fightSeconds, 4)} s from the page to the first one`);
  console.log(`         ${judge(start.fightKilobytes, 1800)} KB compressed until then`);
} finally {
  await browser.close();
  await server.close();
}

function judge(value: number, limit: number): string {
  return `${value.toPrecision(3)} of ${limit}${value > limit ? ' (TOO MUCH)' : ''}`;
}

function print({ name, ours, bare, limit }: Result): void {
  const value = bare === undefined ? ours : ours / bare;
  const compared = bare === undefined ? '' : `bare ${bare.toFixed(2)} ms  ratio ${value.toFixed(2)}  `;
  const verdict = value <= limit ? 'ok' : 'TOO SLOW';
  console.log(`${name.padEnd(8)} ours ${ours.toFixed(2)} ms  ${compared}limit ${limit}  ${verdict}`);
}
