import type { Browser } from 'playwright-core';

const HARDEST = 36;
/** Until its dragons have crawled in as far as they can before the hero loses. */
const SECONDS = 100;
const SLOWDOWN = 4;
const FRAMES = 180;

/** What the page notes of its frames: how long each one's script ran. */
type Noting = Window & { times: number[] };

/** Median milliseconds of script in a frame of the hardest chapter at its fullest, here and on a slow device. */
export async function timeFight(
  browser: Browser,
  address: string,
): Promise<{ frame: number; slowFrame: number }> {
  // Small: the script's time counts, not that of a GPU which the machine may not have.
  const page = await browser.newPage({ viewport: { width: 150, height: 267 } });
  page.on('pageerror', (error) => console.error(error));
  await page.addInitScript(() => {
    const { requestAnimationFrame: next } = window;
    const noting = window as unknown as Noting;
    noting.times = [];
    window.requestAnimationFrame = (run) =>
      next((now) => {
        const begin = performance.now();
        run(now);
        noting.times.push(performance.now() - begin);
      });
  });
  const begun = page.waitForEvent('console', (message) => message.text().includes('[进入关卡]'));
  await page.goto(`${address}index.html`);
  await begun;
  const fill = `import('/fullChapter.js').then(({ fillChapter }) => fillChapter(${HARDEST}, ${SECONDS}))`;
  await page.evaluate(fill);

  const median = async (): Promise<number> => {
    await page.evaluate('times.length = 0');
    await page.waitForFunction((frames) => (window as unknown as Noting).times.length >= frames, FRAMES);
    const times = await page.evaluate<number[]>('times');
    return times.sort((a, b) => a - b)[times.length >> 1];
  };
  const frame = await median();
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  const slowFrame = await median();
  await page.close();
  return { frame, slowFrame };
}
