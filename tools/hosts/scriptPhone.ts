/*
 * Serves a mini-game's folder, opens its address in a browser page and wraps that page as a
 * `Phone`. Each action becomes a call of one of the page's global functions `startHost`, `tell`
 * and `ask`, so the page must be loaded before the phone is returned. Closing the page also closes
 * the server.
 */
import type { Browser } from 'playwright-core';
import type { Phone } from './journey';
import type { HostOptions } from './script/options';
import { serveScript } from './script/serve';

/** A phone on which the folder of a mini-game runs as on its host: without a page. */
export async function scriptPhone(
  browser: Browser,
  platform: string,
  folder: string,
  options: HostOptions = {},
): Promise<Phone> {
  const { address, close } = await serveScript(folder);
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  page.on('close', () => void close());
  await page.goto(address);
  // The arguments travel as JSON within the evaluated text: `tell('show', {})` runs
  // `tell(...["show",{}])`. An undefined argument arrives as null.
  const call = <T>(name: string, ...values: unknown[]) =>
    page.evaluate<T>(`${name}(...${JSON.stringify(values)})`);
  const tell = (event: string, what?: unknown) => call<void>('tell', event, what);
  return {
    page,
    start: () => call('startHost', platform, options),
    ask: (name, ...values) => call('ask', name, ...values),
    heard: () => call('ask', 'heard'),
    packages: () => call('ask', 'packages'),
    async write(value) {
      await tell('input', { value });
      await tell('complete', { value });
    },
    setAway: (isAway) => tell(isAway ? 'hide' : 'show', {}),
    mishaps: {
      memoryWarning: () => tell('memory', { level: 10 }),
      lostScreen: () => call('ask', 'loseScreen'),
    },
  };
}
