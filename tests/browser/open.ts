/*
 * Starts one server and one browser for the calling test file and hands out pages that collect
 * their own errors. useBrowser registers Vitest hooks, so it must be called while tests are being
 * collected, and open works only after beforeAll has finished.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll } from 'vitest';
import { launchChromium } from '../../tools/chromium';
import { resources } from '../../tools/resources';
import { servePage } from '../../tools/servePage';

const PORT = 5110;

interface OpenPage {
  page: Page;
  /** What it complained about. */
  errors: string[];
}

/** A browser for one test file, which opens the repository's pages. */
export function useBrowser(): {
  open(path: string, size: readonly [number, number]): Promise<OpenPage>;
} {
  let server: Awaited<ReturnType<typeof servePage>>;
  let browser: Awaited<ReturnType<typeof launchChromium>>;
  beforeAll(async () => {
    server = await servePage(PORT, { plugins: [resources()] });
    browser = await launchChromium();
  }, 60_000);
  afterAll(async () => {
    // Either variable is still undefined if the setup failed early.
    await browser?.close();
    await server?.close();
  });
  return {
    async open(path, [width, height]) {
      const page = await browser.newPage({ viewport: { width, height }, hasTouch: true });
      const errors: string[] = [];
      // Listening starts before navigation, so errors during loading are caught; the returned
      // array keeps growing afterwards.
      page.on('pageerror', (error) => errors.push(error.message));
      page.on('console', (message) => {
        if (message.type() === 'error') errors.push(message.text());
      });
      await page.goto(server.address + path);
      return { page, errors };
    },
  };
}
