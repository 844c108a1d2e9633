import { expect, it } from 'vitest';
import { startBrowserForTests } from './startBrowserForTests';

const browser = startBrowserForTests();

it('renders a sound even if the code for this fails to load at first', async () => {
  let requestCount = 0;
  const { page } = await browser.open('tests/browser/page.html?scene=sound', [100, 100], (page) =>
    page.route('**/soundWorker*', (route) => (requestCount++ === 0 ? route.abort() : route.continue())),
  );
  await page.waitForFunction(() => document.title === '0.1 s');
  expect(requestCount).toBe(2);
  await page.close();
});
