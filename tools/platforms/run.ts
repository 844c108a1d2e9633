import { existsSync, mkdirSync, mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { launchChromium } from '../chromium';
import { deleteFolderAtExit } from '../deleteFolderAtExit';
import { buildMiniApp } from '../miniApp/buildMiniApp';
import { miniAppPlatforms } from '../miniApp/platforms';
import type { PhoneOptions } from './script/options';
import { simulatedPlatforms } from './simulatedPlatforms';
import { simulatePhoneWithAppShell } from './simulatePhoneWithAppShell';
import { simulatePhoneWithMiniApp } from './simulatePhoneWithMiniApp';
import { type Phone, testGameOnPhone } from './testGameOnPhone';

/** The assets have already been built, so the builds for the platforms don't need to build them again. */
process.env.ASSETS_BUILT = '1';

/** An old phone. It lacks all features that aren't available on every phone and platform. */
const OLD_PHONE_OPTIONS: PhoneOptions = {
  supportsOnlyWebGl1: true,
  maxTextureUnits: 8,
  lacksStencilBuffer: true,
  lacksWorkers: true,
  lacksGlobalThis: true,
  lacksRecentJavaScriptFunctions: true,
};
/** Additional limitations and faults of the old phone, by platform. */
const EXTRA_PHONE_OPTIONS_BY_PLATFORM: Record<string, PhoneOptions | undefined> = {
  WECHAT_GAME: { packagesThatFailToLoadOnce: ['packFirst', 'packLobby'] },
  BYTE_DANCE: { hasFakeDocument: true },
};
/**
 * Error message of the simulated platform for a package that failed to load. The game may log it, but has to recover.
 */
const NETWORK_ERROR_MESSAGE = 'no network';

/**
 * Entry point of `npm run platforms`. It builds the game for each platform (such as WeChat), and plays it on a
 * simulated phone. Arguments limit the test to the named platforms.
 */
const requestedPlatformNames = process.argv.slice(2);
const platformNames = simulatedPlatforms.map(({ platform }) => platform);
const unknownPlatformNames = requestedPlatformNames.filter((name) => !platformNames.includes(name));
if (unknownPlatformNames.length > 0) {
  console.error(
    `tools/platforms/simulatedPlatforms.ts has no ${unknownPlatformNames.join(', ')}, only ${platformNames.join(', ')}`,
  );
  process.exit(1);
}
const testedPlatformNames = requestedPlatformNames.length > 0 ? requestedPlatformNames : platformNames;
const isMiniAppPlatform = (platform: string) => platform in miniAppPlatforms;
const outputFolder = mkdtempSync(join(tmpdir(), 'platforms-'));
deleteFolderAtExit(outputFolder);

/**
 * Plays a new player's first minutes on a phone, and prints whether this worked. If it didn't, also prints the step at
 * which it stopped and all errors. Resolves to true if there were no errors.
 */
async function testPlatform(name: string, open: () => Promise<Phone>): Promise<boolean> {
  const startTime = performance.now();
  const errors: string[] = [];
  let currentStep = 'start';
  let phone: Phone | undefined;
  try {
    phone = await open();
    phone.page.on('pageerror', ({ message }) => errors.push(message));
    phone.page.on('console', (message) => {
      if (message.type() === 'error' && !message.text().includes(NETWORK_ERROR_MESSAGE))
        errors.push(message.text());
    });
    await testGameOnPhone(phone, (step) => {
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

/** Builds the game for the platform as `npm run build` does, and opens it on a simulated phone. */
async function simulatePhone(browser: Browser, platform: string): Promise<Phone> {
  const outDir = join(outputFolder, platform);
  if (!isMiniAppPlatform(platform)) return simulatePhoneWithAppShell(browser, platform, outDir);
  // The developer tools of some platforms store their signing key in this folder, so the build must not delete it.
  const key = join(outDir, 'private.pem');
  mkdirSync(outDir);
  writeFileSync(key, '');
  await buildMiniApp(platform, outDir, 'tools/platforms/probeScript.ts');
  if (!existsSync(key)) throw new Error("The build has deleted the platform's signing key");
  return simulatePhoneWithMiniApp(browser, platform, outDir);
}

function simulateOldPhone(browser: Browser, platform: string): Promise<Phone> {
  return simulatePhoneWithMiniApp(browser, platform, join(outputFolder, platform), {
    ...OLD_PHONE_OPTIONS,
    ...EXTRA_PHONE_OPTIONS_BY_PLATFORM[platform],
  });
}

const browser = await launchChromium();
const [fine, old]: boolean[][] = [[], []];
try {
  for (const platform of testedPlatformNames)
    fine.push(await testPlatform(platform, () => simulatePhone(browser, platform)));
  for (const platform of testedPlatformNames.filter(isMiniAppPlatform))
    old.push(await testPlatform(`${platform}, old phone`, () => simulateOldPhone(browser, platform)));
} finally {
  await browser.close();
}
const formatSuccessCount = (journeys: boolean[]) =>
  `${journeys.filter((isFine) => isFine).length} of ${journeys.length}`;
console.log(
  `The game works on ${formatSuccessCount(fine)} platforms. On old phones, it works on ${formatSuccessCount(old)} mini-app platforms.`,
);
process.exitCode = [...fine, ...old].every((isFine) => isFine) ? 0 : 1;
