import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchChromium } from '../../tools/chromium';
import { playJourney } from '../../tools/hosts/playJourney';
import { scriptPhone } from '../../tools/hosts/scriptPhone';
import { buildScript } from '../../tools/minigame/buildScript';
import { packResources } from '../../tools/minigame/packResources';

/**
 * The mini-app platform on which the game is tested, here Kuaishou, which plays sound files instead of using Web Audio.
 * One platform is enough, because `npm run hosts` tests all of them.
 */
const PLATFORM = 'KWAI_MICRO';
const folder = mkdtempSync(join(tmpdir(), 'minigame-'));
let browser: Awaited<ReturnType<typeof launchChromium>>;

beforeAll(async () => {
  browser = await launchChromium();
  await buildScript(PLATFORM, folder, 'tools/hosts/probeScript.ts');
  // The test runs in a browser, so it can use the pictures that are built for web pages.
  packResources('dist/resources', folder);
});
afterAll(async () => {
  await browser?.close();
  rmSync(folder, { recursive: true, force: true });
});

it('on a mini-app platform, a new player gets from the title screen through the first fight to the lobby', async () => {
  const phone = await scriptPhone(browser, PLATFORM, folder, {
    onlyWebGl1: true,
    noWorker: true,
    maxTextures: 8,
    noGlobalThis: true,
    noNewFunctions: true,
  });
  const errors: string[] = [];
  phone.page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
  let reached = '';
  const journey = playJourney(phone, (step) => {
    reached = step;
  });
  await expect(journey, `stopped at "${reached}"`).resolves.toBeUndefined();
  expect(errors).toEqual([]);
});
