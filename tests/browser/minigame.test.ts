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
 * The mini-game host (here Kuaishou) on which the game is tested. One host is enough, because `npm run hosts` tests all
 * of them. This one plays sound files instead of using Web Audio.
 */
const PLATFORM = 'KWAI_MICRO';
const folder = mkdtempSync(join(tmpdir(), 'minigame-'));
let browser: Awaited<ReturnType<typeof launchChromium>>;

beforeAll(async () => {
  browser = await launchChromium();
  await buildScript(PLATFORM, folder, 'tools/hosts/probeScript.ts');
  // Uses the pictures of web pages, which work here because the test runs in a browser.
  packResources('dist/resources', folder);
});
afterAll(async () => {
  await browser?.close();
  rmSync(folder, { recursive: true, force: true });
});

it('on a mini-game host, a new player gets from the title screen through the first fight to the lobby', async () => {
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
