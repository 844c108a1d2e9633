import type { Browser } from 'playwright-core';
import { FIGHT_BEGINS } from '../milestones';

const HARDEST = 36;
/** Until its dragons have crawled in as far as they can before the hero loses. */
const SECONDS = 100;
const SLOWDOWN = 4;
const FRAMES = 180;

/** What the page notes of its frames: how long each one's script ran. */
type Noting = Window & { times: number[] };

/** What fills the screen once the game runs: called in the page. */
export const FULL_CHAPTER = `import('/fullChapter.js').then(({ fillChapter }) => fillChapter(${HARDEST}, ${SECONDS}))`;
export const FULL_PACK = `import('/fullPack.js').then(({ dragOverPack }) => dragOverPack())`;
export const FULL_WAVE = `import('/fullPack.js').then(({ fightWave }) => fightWave())`;
export const FULL_MACHINE = `import('/fullMachine.js').then(({ fillMachine }) => fillMachine())`;
export const FULL_ARMIES = `import('/fullArmies.js').then(({ fillArmies }) => fillArmies())`;
export const FULL_JAR = `import('/fullJar.js').then(({ pourHoney }) => pourHoney())`;
export const FULL_BOX = `import('/fullBox.js').then(({ stirFruits }) => stirFruits())`;
export const FULL_TIDE = `import('/fullTide.js').then(({ fillTide }) => fillTide())`;

/** Usual milliseconds of script in a frame of the game at its fullest, here and on a slow device. */
export async function timeFight(
  browser: Browser,
  address: string,
  fill: string,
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
  const begun = page.waitForEvent('console', (message) => message.text().includes(FIGHT_BEGINS));
  await page.goto(`${address}index.html`);
  await begun;
  await page.evaluate(fill);

  const times = async (): Promise<number[]> => {
    await page.evaluate('times.length = 0');
    await page.waitForFunction((frames) => (window as unknown as Noting).times.length >= frames, FRAMES, {
      timeout: 120_000,
    });
    return page.evaluate<number[]>('times');
  };
  const here = await times();
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  // The browser slows itself by breaks: few frames meet one, and those last long.
  const slowed = await times();
  await page.close();
  return {
    frame: here.sort((a, b) => a - b)[here.length >> 1],
    slowFrame: slowed.reduce((sum, each) => sum + each, 0) / slowed.length,
  };
}
