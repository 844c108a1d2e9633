import { launchChromium } from '../chromium';
import { servePages } from '../servePages';
import type { Result } from './page';
import { timeStart } from './start';

const PORT = 5180;
const PAGE = 'tools/bench/index.html';
/** With these headers the browser's clock is fine enough to time a frame. */
const HEADERS = {
  'Cross-Origin-Opener-Policy': 'same-origin',
  'Cross-Origin-Embedder-Policy': 'require-corp',
};

const server = await servePages(PORT, { bench: PAGE }, HEADERS);
const browser = await launchChromium();
try {
  const page = await browser.newPage({ viewport: { width: 1600, height: 1400 } });
  page.on('pageerror', (error) => console.error(error));
  page.on('console', (message) => {
    if (message.type() === 'error') console.error(message.text());
  });
  await page.goto(`${server.address}${PAGE}`);
  await page.waitForFunction('"results" in window');
  for (const result of await page.evaluate<Result[]>('window.results')) print(result);
  const { kilobytes, seconds } = await timeStart(browser);
  console.log(`start    ${judge(kilobytes, 500)} KB compressed before the start scene shows`);
  console.log(`login    ${judge(seconds, 2)} s from the page to its end`);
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
