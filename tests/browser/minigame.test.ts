import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchChromium } from '../../tools/chromium';
import { travel } from '../../tools/hosts/journey';
import { scriptPhone } from '../../tools/hosts/scriptPhone';
import { packResources } from '../../tools/minigame/packResources';
import { buildScript } from '../../tools/minigame/script';

/** `npm run hosts` plays on all others. This one plays recordings instead of samples. */
const PLATFORM = 'KWAI_MICRO';
const folder = mkdtempSync(join(tmpdir(), 'minigame-'));
let browser: Awaited<ReturnType<typeof launchChromium>>;

beforeAll(async () => {
  browser = await launchChromium();
  await buildScript(PLATFORM, folder, 'tools/hosts/probeScript.ts');
  // The web's pictures do for a browser.
  packResources('dist/resources', folder);
});
afterAll(async () => {
  await browser?.close();
  rmSync(folder, { recursive: true, force: true });
});

it('a new player comes from the title through his first fight and the lobby, where there is no page', async () => {
  const phone = await scriptPhone(browser, PLATFORM, folder, {
    oldGpu: true,
    noWorker: true,
    textures: 8,
    noGlobalName: true,
    oldLanguage: true,
  });
  const errors: string[] = [];
  phone.page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
  let reached = '';
  const journey = travel(phone, (step) => {
    reached = step;
  });
  await expect(journey, `after "${reached}"`).resolves.toBeUndefined();
  expect(errors).toEqual([]);
});
