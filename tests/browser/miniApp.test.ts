import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchChromium } from '../../tools/chromium';
import { buildMiniAppScripts } from '../../tools/miniApp/buildMiniAppScripts';
import { packResources } from '../../tools/miniApp/packResources';
import { simulatePhoneWithMiniApp } from '../../tools/platforms/simulatePhoneWithMiniApp';
import { testGameOnPhone } from '../../tools/platforms/testGameOnPhone';

/**
 * The mini-app platform on which the game is tested: Kuaishou, which plays sound files instead of using Web Audio. One
 * platform is enough, because `npm run platforms` tests all of them.
 */
const PLATFORM = 'KWAI_MICRO';
const outputFolder = mkdtempSync(join(tmpdir(), 'mini-app-'));
let browser: Awaited<ReturnType<typeof launchChromium>>;

beforeAll(async () => {
  browser = await launchChromium();
  await buildMiniAppScripts(PLATFORM, outputFolder, 'tools/platforms/probeScript.ts');
  // The test runs in a browser, so it can use the pictures that are built for web pages.
  packResources('dist/resources', outputFolder);
});
afterAll(async () => {
  await browser?.close();
  rmSync(outputFolder, { recursive: true, force: true });
});

it('on a mini-app platform, a new player gets from the title screen through the first fight to the lobby', async () => {
  const phone = await simulatePhoneWithMiniApp(browser, PLATFORM, outputFolder, {
    supportsOnlyWebGl1: true,
    lacksWorkers: true,
    maxTextureUnits: 8,
    lacksGlobalThis: true,
    lacksRecentJavaScriptFunctions: true,
  });
  const errors: string[] = [];
  phone.page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
  let lastStep = '';
  const journey = testGameOnPhone(phone, (step) => {
    lastStep = step;
  });
  await expect(journey, `stopped at "${lastStep}"`).resolves.toBeUndefined();
  expect(errors).toEqual([]);
});

it('the build contains the licences of all packages and of what they include', () => {
  const licenses = readFileSync(join(outputFolder, 'licenses.txt'), 'utf8');
  const { dependencies } = JSON.parse(readFileSync('package.json', 'utf8'));
  // The last two texts are from the licences of PixiJS and of the dictionary in opencc-js.
  for (const text of [...Object.keys(dependencies), 'Mathew Groves', 'Apache License'])
    expect(licenses).toContain(text);
});
