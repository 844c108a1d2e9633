/*
 * Loads the start page under poor conditions: with newer built-in functions removed, with files
 * delayed or missing, and in browsers that can't run the game. Each test passes a callback to
 * browser.open that prepares its page before the game loads. The tests then watch log messages or
 * visible texts, and two of them replace the page's clock so that long waits pass at once.
 */
import type { Page } from 'playwright-core';
import { expect, it, vi } from 'vitest';
import { FIGHT_START_LOG_MESSAGE } from '../../tools/logMessages';
import { startBrowserForTests } from './startBrowserForTests';

const browser = startBrowserForTests();
const POLL_OPTIONS = { timeout: 60_000, interval: 200 };

/** Functions that the oldest supported browsers lack, as paths from the page's global object. */
const FUNCTIONS_MISSING_IN_OLD_BROWSERS = `
  Array.fromAsync Array.prototype.at Array.prototype.findLast Array.prototype.findLastIndex Array.prototype.toReversed
  Array.prototype.toSorted Array.prototype.toSpliced Array.prototype.with String.prototype.at
  String.prototype.isWellFormed String.prototype.toWellFormed Object.hasOwn Object.groupBy Map.groupBy
  Promise.withResolvers Promise.try Iterator structuredClone reportError scheduler AbortSignal.timeout AbortSignal.any
  AbortSignal.prototype.throwIfAborted Crypto.prototype.randomUUID URL.canParse URL.parse URLPattern OffscreenCanvas
  CompressionStream DecompressionStream BroadcastChannel CanvasRenderingContext2D.prototype.roundRect
  CanvasRenderingContext2D.prototype.reset CanvasRenderingContext2D.prototype.createConicGradient
  Navigator.prototype.vibrate Navigator.prototype.userAgentData Navigator.prototype.gpu requestIdleCallback
`;

/**
 * Playwright sends the source of this function to the page, so it can't use anything from the
 * surrounding module and receives the paths as an argument.
 */
function removeBuiltInFunctions(paths: string[]): void {
  for (const path of paths) {
    const names = path.split('.');
    const name = names.pop()!;
    // Walks from window to the object that holds the function: for Array.prototype.at it reaches
    // Array.prototype and leaves the name at. A single name stays at window. A missing step gives
    // undefined, and the empty object keeps the next Reflect.get from throwing.
    const owner = names.reduce<object | undefined>((at, part) => Reflect.get(at ?? {}, part), window);
    // Deleting an absent property also returns true, so functions that this browser lacks are no
    // problem. Only a property that can't be deleted throws, because the test would otherwise run
    // with the function still there.
    if (owner && !Reflect.deleteProperty(owner, name)) throw new Error(`${path} can't be removed`);
  }
}

it('reaches the first fight on the oldest supported phones', async () => {
  const messages: string[] = [];
  const scripts: Promise<string>[] = [];
  const { page, errors } = await browser.open('', [390, 844], async (page) => {
    page.on('console', (message) => messages.push(message.text()));
    page.on('response', (response) => {
      // Collects promises, since the listener can't wait for the bodies; they are awaited together
      // below.
      if (response.url().endsWith('.js')) scripts.push(response.text());
    });
    await page.addInitScript(removeBuiltInFunctions, FUNCTIONS_MISSING_IN_OLD_BROWSERS.trim().split(/\s+/));
  });
  await vi.waitFor(() => expect(messages.join()).toContain(FIGHT_START_LOG_MESSAGE), POLL_OPTIONS);
  expect(errors).toEqual([]);
  // This browser would also accept newer syntax, so the test searches the scripts for it.
  const texts = await Promise.all(scripts);
  // Finds static blocks and lookbehind, (?<= or (?<!, in regular expressions. A named group such
  // as (?<year> doesn't match.
  expect(texts.filter((text) => /\bstatic \{|\(\?<[=!]/.test(text))).toEqual([]);
  await page.close();
});

it('says that the game is still loading when this takes long, and keeps waiting', async () => {
  // The placeholder is replaced at once, because a Promise runs its executor synchronously.
  let releaseFile = () => {};
  const fileReleased = new Promise<void>((done) => {
    releaseFile = done;
  });
  // Takes the page from the callback, since the promise of open may not settle while game.js is
  // held back.
  const page = await new Promise<Page>((opened) => {
    void browser.open('', [390, 844], async (page) => {
      // The clock has to be replaced before the page's scripts set their timers, or fastForward
      // wouldn't reach them.
      await page.clock.install();
      await page.route('**/game.js', (route) => fileReleased.then(() => route.continue()));
      opened(page);
    });
  });
  await page.locator('#wait').waitFor();
  await page.clock.fastForward(31_000);
  await page.getByText('still loading').waitFor();
  expect(await page.locator('#wait').isVisible()).toBe(true);
  releaseFile();
  await page.locator('canvas').waitFor();
  expect(await page.getByText('still loading').isVisible()).toBe(false);
  await page.close();
});

it('says that loading failed when the first files are missing, and starts by itself once they are available', async () => {
  // The route reads this flag on each request, so changing it later lets the next attempt succeed.
  let areFilesMissing = true;
  const { page } = await browser.open('', [390, 844], async (page) => {
    await page.clock.install();
    await page.route('**/manifest.*.json', (route) =>
      areFilesMissing ? route.fulfill({ status: 404 }) : route.continue(),
    );
  });
  await page.getByText('Loading failed').waitFor();
  areFilesMissing = false;
  // Moves the page's timers on without reloading, so the game can only appear through the page's
  // own retry.
  await page.clock.fastForward(2000);
  await page.locator('canvas').waitFor();
  expect(await page.getByText('Loading failed').isVisible()).toBe(false);
  await page.close();
});

// Each case breaks a different stage, namely parsing, drawing or scripting as a whole, and all
// must end in the same message.
it.each<[what: string, prepare: (page: Page) => Promise<unknown>]>([
  [
    'read its code',
    (page) =>
      page.route('**/game.js', (route) =>
        route.fulfill({ contentType: 'text/javascript', body: 'class Newer { static some syntax }' }),
      ),
  ],
  [
    'draw it',
    (page) =>
      page.addInitScript(() => {
        // A null context is what browsers return for an unsupported type, so neither WebGL nor 2D
        // drawing is available.
        HTMLCanvasElement.prototype.getContext = () => null;
      }),
  ],
  [
    'run scripts',
    async (page) => {
      // With scripts disabled, the message has to come from the page's HTML alone.
      const session = await page.context().newCDPSession(page);
      await session.send('Emulation.setScriptExecutionDisabled', { value: true });
    },
  ],
])("says that the browser can't run the game when it can't %s", async (_what, prepare) => {
  const { page } = await browser.open('', [390, 844], prepare);
  await page.getByText("This browser can't run the game").waitFor();
  await page.close();
});
