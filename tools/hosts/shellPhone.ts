/*
 * Builds the game for one platform, serves the result and prepares a browser page with the
 * surroundings of an app's shell. The build has to finish before the preview serves its folder,
 * and the init script has to be added before `start` opens the page, so that the surroundings are
 * there when the game's code runs.
 */
import type { Browser } from 'playwright-core';
import { build, preview } from 'vite';
import { asScript } from './asScript';
import type { Phone } from './journey';

const PORT = 5185;

/** A phone with an app whose shell shows the game's page. */
export async function shellPhone(browser: Browser, platform: string, outDir: string): Promise<Phone> {
  // Has to be set before `build`, since Vite puts variables with this prefix into the built code.
  process.env.VITE_PLATFORM = platform;
  const common = { logLevel: 'error' } as const;
  // The probe is an entry of its own and keeps a plain file name, so `ask` can import it as
  // `/probe.js`.
  const input = { index: 'index.html', probe: 'tools/hosts/probe.ts' };
  await build({
    ...common,
    build: {
      outDir,
      rolldownOptions: {
        input,
        output: { entryFileNames: '[name].js' },
        preserveEntrySignatures: 'allow-extension',
      },
    },
  });
  const server = await preview({ ...common, build: { outDir }, preview: { port: PORT } });
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  page.on('close', () => void server.close());
  const surroundings = await asScript('tools/hosts/page.ts', 'hosts');
  const begin = `hosts.noteSounds(); hosts.standIn(${JSON.stringify(platform)});`;
  await page.addInitScript({ content: `${surroundings}\n${begin}` });
  return {
    page,
    start: async () => void (await page.goto(server.resolvedUrls!.local[0])),
    ask: (name, ...values) =>
      page.evaluate(`import('/probe.js').then((probe) => probe.${name}(...${JSON.stringify(values)}))`),
    heard: () => page.evaluate('heard.splice(0)'),
    packages: async () => [],
    write: (text) => page.keyboard.type(text),
    setAway: (isAway) =>
      page.evaluate((hidden) => {
        // Without `configurable`, the second change of this property would throw.
        Object.defineProperty(document, 'hidden', { value: hidden, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      }, isAway),
  };
}
