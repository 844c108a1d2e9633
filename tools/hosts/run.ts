import { existsSync, mkdirSync, mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { launchChromium } from '../chromium';
import { buildMinigame } from '../minigame/buildMinigame';
import { minigameHosts } from '../minigame/hosts';
import { removeAtExit } from '../removeAtExit';
import { type Phone, playJourney } from './playJourney';
import type { HostOptions } from './script/options';
import { scriptPhone } from './scriptPhone';
import { shellPhone } from './shellPhone';
import { simulatedHosts } from './simulatedHosts';

/** The assets have already been built, so the builds for the platforms don't need to build them again. */
process.env.ASSETS_BUILT = '1';

/** An old phone with a minimal platform, on which everything is missing that some phones or platforms don't have. */
const OLD_PHONE_OPTIONS: HostOptions = {
  onlyWebGl1: true,
  maxTextures: 8,
  noStencil: true,
  noWorker: true,
  noGlobalThis: true,
  noNewFunctions: true,
};
/** Additional faults of the old phone, by platform. */
const EXTRA_FAULTS: Record<string, HostOptions | undefined> = {
  WECHAT_GAME: { packagesFailingOnce: ['packFirst', 'packLobby'] },
  BYTE_DANCE: { hasFakeDocument: true },
};
/**
 * Error message of the simulated platform for a package that failed to load. The game may log it, but has to recover.
 */
const NETWORK_ERROR = 'no network';

/**
 * Entry point of `npm run hosts`. It builds the game for each platform (such as WeChat), and plays it on a simulated
 * one. Arguments limit the test to the named platforms.
 */
const requestedHosts = process.argv.slice(2);
const platforms = simulatedHosts
  .map(({ platform }) => platform)
  .filter((name) => !requestedHosts.length || requestedHosts.includes(name));
const runsAsScript = (platform: string) => platform in minigameHosts;
const folder = mkdtempSync(join(tmpdir(), 'hosts-'));
removeAtExit(folder);

/**
 * Plays a new player's first minutes on a phone, and prints whether this worked. If it didn't, also prints the step at
 * which it stopped and all errors. Resolves to true if there were no errors.
 */
async function testHost(name: string, open: () => Promise<Phone>): Promise<boolean> {
  const startTime = performance.now();
  const errors: string[] = [];
  let currentStep = 'start';
  let phone: Phone | undefined;
  try {
    phone = await open();
    phone.page.on('pageerror', ({ message }) => errors.push(message));
    phone.page.on('console', (message) => {
      if (message.type() === 'error' && !message.text().includes(NETWORK_ERROR)) errors.push(message.text());
    });
    await playJourney(phone, (step) => {
      currentStep = step;
    });
  } catch (error) {
    errors.push(`Stopped at "${currentStep}": ${(error as Error).message}`);
  }
  await phone?.page.close();
  const seconds = ((performance.now() - startTime) / 1000).toFixed(0);
  const verdict = errors.length > 0 ? 'FAILED' : 'fine';
  // An error in a frame repeats in every frame, so each message is printed only once.
  console.log([`${name.padEnd(32)}${verdict}, ${seconds} s`, ...new Set(errors)].join('\n'));
  return errors.length === 0;
}

/** Builds the game for the platform as `npm run build` does, and opens it on a simulated one. */
async function open(browser: Browser, platform: string): Promise<Phone> {
  const outDir = join(folder, platform);
  if (!runsAsScript(platform)) return shellPhone(browser, platform, outDir);
  // The developer tools of some platforms store their signing key in this folder, so the build must not delete it.
  const key = join(outDir, 'private.pem');
  mkdirSync(outDir);
  writeFileSync(key, '');
  await buildMinigame(platform, outDir, 'tools/hosts/probeScript.ts');
  if (!existsSync(key)) throw new Error("The build has deleted the platform's signing key");
  return scriptPhone(browser, platform, outDir);
}

function openOldPhone(browser: Browser, platform: string): Promise<Phone> {
  return scriptPhone(browser, platform, join(folder, platform), {
    ...OLD_PHONE_OPTIONS,
    ...EXTRA_FAULTS[platform],
  });
}

const browser = await launchChromium();
const [fine, old]: boolean[][] = [[], []];
try {
  for (const platform of platforms) fine.push(await testHost(platform, () => open(browser, platform)));
  for (const platform of platforms.filter(runsAsScript))
    old.push(await testHost(`${platform}, old phone`, () => openOldPhone(browser, platform)));
} finally {
  await browser.close();
}
const countCompleted = (journeys: boolean[]) =>
  `${journeys.filter((isFine) => isFine).length} of ${journeys.length}`;
console.log(
  `The game works on ${countCompleted(fine)} platforms. On old phones, it works on ${countCompleted(old)} mini-app platforms.`,
);
process.exitCode = [...fine, ...old].every((isFine) => isFine) ? 0 : 1;
