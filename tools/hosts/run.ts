import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { launchChromium } from '../chromium';
import { buildMinigame } from '../minigame/build';
import { HOST_OBJECTS } from '../minigame/script';
import { type Phone, travel } from './journey';
import type { HostOptions } from './script/options';
import { scriptPhone } from './scriptPhone';
import { shellPhone } from './shellPhone';
import { tables } from './tables';

/** The assets were built before, once for all. */
process.env.ASSETS_BUILT = '1';

/** Old phones on hosts of whom little is known. */
const HARD: HostOptions = {
  oldGpu: true,
  textures: 8,
  noStencil: true,
  noWorker: true,
  noGlobalName: true,
  oldLanguage: true,
};
/** One of them meets a bad connection, too. */
const UNLUCKY = 'WECHAT_GAME';
/** The host's words for a package that didn't come: the game may repeat them, and has to go on. */
const MISSED = 'no network';

/** `npm run hosts`, or with the names of some: builds the game for each of its hosts, and plays it there. */
const asked = process.argv.slice(2);
const platforms = tables
  .map(({ platform }) => platform)
  .filter((name) => !asked.length || asked.includes(name));
const isScript = (platform: string) => platform in HOST_OBJECTS;
const folder = mkdtempSync(join(tmpdir(), 'hosts-'));
let failures = 0;

/** How far the journey goes, and what the game complained about. */
async function play(name: string, open: () => Promise<Phone>): Promise<void> {
  const begin = performance.now();
  const errors: string[] = [];
  let reached = 'start';
  let phone: Phone | undefined;
  try {
    phone = await open();
    phone.page.on('pageerror', ({ message }) => errors.push(message));
    phone.page.on('console', (message) => {
      if (message.type() === 'error' && !message.text().includes(MISSED)) errors.push(message.text());
    });
    await travel(phone, (step) => {
      reached = step;
    });
  } catch (error) {
    errors.push(`Stopped at "${reached}": ${(error as Error).message}`);
  }
  await phone?.page.close();
  if (errors.length > 0) failures++;
  const seconds = ((performance.now() - begin) / 1000).toFixed(0);
  console.log(
    [`${name.padEnd(32)}${errors.length > 0 ? 'FAILED' : 'fine'}, ${seconds} s`, ...errors].join('\n'),
  );
}

async function playAll(browser: Browser): Promise<void> {
  for (const platform of platforms) {
    const outDir = join(folder, platform);
    await play(platform, async () => {
      if (!isScript(platform)) return shellPhone(browser, platform, outDir);
      await buildMinigame(platform, outDir, 'tools/hosts/probeScript.ts');
      return scriptPhone(browser, platform, outDir);
    });
  }
  for (const platform of platforms.filter(isScript)) {
    const options = platform === UNLUCKY ? { ...HARD, failOnce: ['pack-first', 'pack-lobby'] } : HARD;
    await play(`${platform}, old phone`, () =>
      scriptPhone(browser, platform, join(folder, platform), options),
    );
  }
}

const browser = await launchChromium();
try {
  await playAll(browser);
} finally {
  await browser.close();
  rmSync(folder, { recursive: true, force: true });
}
console.log(failures > 0 ? `${failures} journeys failed` : 'All arrive');
process.exitCode = failures > 0 ? 1 : 0;
