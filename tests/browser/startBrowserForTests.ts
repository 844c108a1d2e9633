import type { Page } from 'playwright-core';
import { afterAll, beforeAll, inject } from 'vitest';
import { launchChromium } from '../../tools/chromium';

interface OpenPage {
  page: Page;
  /** Uncaught errors of the page, and errors that it wrote to the console. */
  errors: string[];
}

/**
 * Starts a browser before the tests of a file, and closes it afterwards. `open` opens a page of the repository in it.
 */
export function startBrowserForTests(): {
  /** `prepare` runs before the page loads. */
  open(
    path: string,
    size: readonly [number, number],
    prepare?: (page: Page) => Promise<unknown>,
  ): Promise<OpenPage>;
} {
  let browser: Awaited<ReturnType<typeof launchChromium>>;
  beforeAll(async () => {
    browser = await launchChromium();
  });
  afterAll(() => browser?.close());
  return {
    async open(path, [width, height], prepare) {
      const page = await browser.newPage({ viewport: { width, height }, hasTouch: true });
      const errors: string[] = [];
      page.on('pageerror', (error) => errors.push(error.message));
      page.on('console', (message) => {
        if (message.type() === 'error') errors.push(message.text());
      });
      await prepare?.(page);
      await page.goto(inject('address') + path);
      return { page, errors };
    },
  };
}
