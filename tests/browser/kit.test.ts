/*
 * Opens one page for all tests, loads the kit functions into it and calls them by name, so most
 * steps run inside the game while the assertions run here. The tests share that page and its error
 * list. Game time is mostly advanced by simulation instead of waiting.
 */
import type { Page } from 'playwright-core';
import { afterEach, beforeAll, describe, expect, it, vi } from 'vitest';
import type * as Kit from './kit';
import { startBrowserForTests } from './startBrowserForTests';

const { open } = startBrowserForTests();
const POLL_OPTIONS = { timeout: 60_000, interval: 50 };

/** Page that runs the game without its lobby. It displays a small prefab that doesn't cover the views of the tests. */
const PREFAB_PREVIEW_URL = 'tools/shot/index.html?prefab=ui/common/alert/tip';

let page: Page;
let errors: string[];

/** Calls a function of `kit.tsx` in the page. */
function callInPage<K extends keyof typeof Kit>(
  name: K,
  ...values: Parameters<(typeof Kit)[K]>
): Promise<ReturnType<(typeof Kit)[K]>> {
  // The arguments travel as JSON inside the evaluated expression, so only values that survive JSON
  // can be passed.
  return page.evaluate(`kit.${name}(...${JSON.stringify(values)})`);
}

beforeAll(async () => {
  ({ page, errors } = await open(PREFAB_PREVIEW_URL, [390, 844]));
  await page.evaluate("import('/kit.js').then((kit) => Object.assign(window, { kit }))");
  // The page is ready once window has a failure property; null then means that it started without
  // one.
  await page.waitForFunction('"failure" in window');
  expect(await page.evaluate('window.failure')).toBe(null);
});

describe('overlapping alerts and tips', () => {
  const CHINESE = ['提示', '提示', '确 认', '确 认', '取 消', '今日不再弹出'];
  const ENGLISH = ['Notice', 'Notice', 'OK', 'OK', 'Cancel', "Don't show again today"];
  const LONG = '击败宝箱后可获得属性强化，选择1个属性强化吧';

  // Closing also simulates 20 seconds, longer than the 9 given to the tips, so that they don't
  // reach the next case.
  afterEach(() => callInPage('closeAlerts'));

  it.each([
    ['zh', '体力不足', '体力不足', CHINESE],
    ['en', '体力不足', 'Not enough Energy', ENGLISH],
    ['zh', LONG, LONG, CHINESE],
    ['en', LONG, 'Boosts make you stronger. Choose one!', ENGLISH],
  ])(
    'show all of their texts inside their boxes, in %s: %s',
    async (language, message, displayedMessage, buttonTexts) => {
      await callInPage('showAllAlertTypes', message, language);
      // Two tips and two alerts show the message, hence four copies. Both lists are sorted because
      // the order of the layers doesn't matter here.
      const texts = [
        ...buttonTexts,
        displayedMessage,
        displayedMessage,
        displayedMessage,
        displayedMessage,
      ].sort();
      // The language is initialised without being awaited, so the translated texts may appear
      // late.
      await vi.waitFor(
        async () => expect((await callInPage('getVisibleTexts')).sort()).toEqual(texts),
        POLL_OPTIONS,
      );
      await callInPage('simulateSeconds', 1);
      expect(await callInPage('findOverflowingTexts')).toEqual([]);
    },
  );
});

it('a list of 1,000 items creates only 35 cells, and dragging it clicks none of them', async () => {
  await callInPage('openScrollingList', 1000);
  for (let drag = 0; drag < 3; drag++) {
    // Each drag moves 250 pixels up and starts on the cells, whose buttons would count a click if
    // the list didn't suppress it.
    await page.mouse.move(195, 550);
    await page.mouse.down();
    await page.mouse.move(195, 300, { steps: 10 });
    await page.mouse.up();
  }
  await callInPage('simulateSeconds', 4);
  const { scrolled, numbers, cells, clicks } = await callInPage('getListState');
  expect(scrolled).toBeGreaterThan(1000);
  // Rows are 100 high with five numbers each. An offset of 1040 gives row 10, so the cells should
  // show 50 to 84. Seven rows are needed because a height of 600 can cut through the first and
  // last row.
  const first = 5 * Math.floor(scrolled / 100);
  expect(numbers).toEqual(Array.from({ length: 35 }, (_, i) => first + i));
  expect([cells, clicks]).toEqual([35, 0]);
});

it('pausing the fight stops the tweens of the fight, but not those of a menu', async () => {
  // Each pair holds the fighter's x and then the menu's. Two seconds are simulated for one-second
  // tweens, so an unpaused one has reached 100.
  expect(await callInPage('recordPausedAndResumedTweens')).toEqual({
    paused: [0, 100],
    resumed: [100, 100],
  });
  // The list belongs to the shared page, so this also covers errors from the tests that ran
  // before.
  expect(errors).toEqual([]);
});
