import type { Browser } from 'playwright-core';
import { build, preview } from 'vite';
import { bundleAsScript } from './bundleAsScript';
import type { Phone } from './testGameOnPhone';

const PORT = 5185;

/** Builds the game, and opens a simulated phone with an app that displays the game's page. */
export async function simulatePhoneWithAppShell(
  browser: Browser,
  platform: string,
  outDir: string,
): Promise<Phone> {
  process.env.VITE_PLATFORM = platform;
  const common = { logLevel: 'error' } as const;
  const input = { index: 'index.html', probe: 'tools/platforms/probe.ts' };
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
  const simulationScript = await bundleAsScript('tools/platforms/page.ts', 'simulation');
  const setupCall = `simulation.recordPlayedSounds(); simulation.installSimulatedPlatform(${JSON.stringify(platform)});`;
  await page.addInitScript({ content: `${simulationScript}\n${setupCall}` });
  return {
    page,
    start: async () => void (await page.goto(server.resolvedUrls!.local[0])),
    callProbe: (name, ...values) =>
      page.evaluate(`import('/probe.js').then((probe) => probe.${name}(...${JSON.stringify(values)}))`),
    takePlayedSounds: () => page.evaluate('playedSounds.splice(0)'),
    getRequestedPackages: async () => [],
    typeText: (text) => page.keyboard.type(text),
    setInBackground: (isAway) =>
      page.evaluate((hidden) => {
        Object.defineProperty(document, 'hidden', { value: hidden, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      }, isAway),
  };
}
