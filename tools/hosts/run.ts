import { existsSync, mkdirSync, mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { launchChromium } from '../chromium';
import { buildMinigame } from '../minigame/build';
import { minigameHosts } from '../minigame/hosts';
import { removeAtExit } from '../removeAtExit';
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
/** What some of them meet beside that. */
const MISHAPS: Record<string, HostOptions | undefined> = {
  WECHAT_GAME: { failOnce: ['packFirst', 'packLobby'] },
  BYTE_DANCE: { halfPage: true },
};
/** The host's words for a package that didn't come: the game may repeat them, and has to go on. */
const MISSED = 'no network';

/** `npm run hosts`, or with the names of some: builds the game for each of its hosts, and plays it there. */
const asked = process.argv.slice(2);
const platforms = tables
  .map(({ platform }) => platform)
  .filter((name) => !asked.length || asked.includes(name));
const isScript = (platform: string) => platform in minigameHosts;
const folder = mkdtempSync(join(tmpdir(), 'hosts-'));
removeAtExit(folder);

/** Tells how far the journey goes, and what the game complained about; true when it arrives without a complaint. */
async function play(name: string, open: () => Promise<Phone>): Promise<boolean> {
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
  const seconds = ((performance.now() - begin) / 1000).toFixed(0);
  const verdict = errors.length > 0 ? 'FAILED' : 'fine';
  // A frame that fails does so again and again.
  console.log([`${name.padEnd(32)}${verdict}, ${seconds} s`, ...new Set(errors)].join('\n'));
  return errors.length === 0;
}

/** What `npm run build` makes for the host, and around it what stands in for the host. */
async function open(browser: Browser, platform: string): Promise<Phone> {
  const outDir = join(folder, platform);
  if (!isScript(platform)) return shellPhone(browser, platform, outDir);
  // Some hosts' tools keep the key there with which they sign.
  const key = join(outDir, 'private.pem');
  mkdirSync(outDir);
  writeFileSync(key, '');
  await buildMinigame(platform, outDir, 'tools/hosts/probeScript.ts');
  if (!existsSync(key)) throw new Error("The build took the host's signing key away");
  return scriptPhone(browser, platform, outDir);
}

function openOld(browser: Browser, platform: string): Promise<Phone> {
  return scriptPhone(browser, platform, join(folder, platform), { ...HARD, ...MISHAPS[platform] });
}

const browser = await launchChromium();
const [fine, old]: boolean[][] = [[], []];
try {
  for (const platform of platforms) fine.push(await play(platform, () => open(browser, platform)));
  for (const platform of platforms.filter(isScript))
    old.push(await play(`${platform}, old phone`, () => openOld(browser, platform)));
} finally {
  await browser.close();
}
const arrived = (journeys: boolean[]) =>
  `${journeys.filter((isFine) => isFine).length} of ${journeys.length}`;
console.log(`${arrived(fine)} hosts play the game; without a page, ${arrived(old)} on old phones, too`);
process.exitCode = [...fine, ...old].every((isFine) => isFine) ? 0 : 1;
