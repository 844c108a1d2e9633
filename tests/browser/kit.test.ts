import type { Page } from 'playwright-core';
import { afterEach, beforeAll, describe, expect, it, vi } from 'vitest';
import type * as Kit from './kit';
import { useBrowser } from './open';

const { open } = useBrowser();
const patient = { timeout: 60_000, interval: 50 };

/** The game after the login, without the lobby: it shows a prefab that is in nobody's way. */
const PAGE = 'tools/shot/index.html?prefab=ui/common/alert/tip';

let page: Page;
let errors: string[];

/** Calls a function of `kit.tsx` within the page. */
function game<K extends keyof typeof Kit>(
  name: K,
  ...values: Parameters<(typeof Kit)[K]>
): Promise<ReturnType<(typeof Kit)[K]>> {
  return page.evaluate(`kit.${name}(...${JSON.stringify(values)})`);
}

beforeAll(async () => {
  ({ page, errors } = await open(PAGE, [390, 844]));
  await page.evaluate("import('/kit.js').then((kit) => Object.assign(window, { kit }))");
  await page.waitForFunction('"failure" in window');
  expect(await page.evaluate('window.failure')).toBe(null);
});

describe('alerts and tips over one another', () => {
  const CHINESE = ['提示', '提示', '确 认', '确 认', '取 消', '今日不再弹出'];
  const ENGLISH = ['Notice', 'Notice', 'OK', 'OK', 'Cancel', "Don't show again today"];
  const LONG = '击败宝箱后可获得属性强化，选择1个属性强化吧';

  afterEach(() => game('clear'));

  it.each([
    ['zh', '体力不足', '体力不足', CHINESE],
    ['en', '体力不足', 'Not enough Energy', ENGLISH],
    ['zh', LONG, LONG, CHINESE],
    ['en', LONG, 'Boosts make you stronger. Choose one!', ENGLISH],
  ])('have all their texts in place, in %s: %s', async (language, message, shown, others) => {
    await game('say', message, language);
    const texts = [...others, shown, shown, shown, shown].sort();
    await vi.waitFor(async () => expect((await game('texts')).sort()).toEqual(texts), patient);
    await game('pass', 1);
    expect(await game('misplaced')).toEqual([]);
  });
});

it('a finger drags a list of 1,000 cells, and clicks none of them', async () => {
  await game('openList', 1000);
  for (let drag = 0; drag < 3; drag++) {
    await page.mouse.move(195, 550);
    await page.mouse.down();
    await page.mouse.move(195, 300, { steps: 10 });
    await page.mouse.up();
  }
  await game('pass', 4);
  const { scrolled, numbers, cells, clicks } = await game('listState');
  expect(scrolled).toBeGreaterThan(1000);
  const first = 5 * Math.floor(scrolled / 100);
  expect(numbers).toEqual(Array.from({ length: 35 }, (_, i) => first + i));
  expect([cells, clicks]).toEqual([35, 0]);
});

it('a pause of the fight holds the fight only', async () => {
  expect(await game('pauseFight')).toEqual({ paused: [0, 100], resumed: [100, 100] });
  expect(errors).toEqual([]);
});
