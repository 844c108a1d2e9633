import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { type Browser, chromium } from 'playwright-core';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];
/** Where Windows keeps programs: for everybody, older ones, and one user's own. */
const FOLDERS = ['ProgramFiles', 'ProgramFiles(x86)', 'LOCALAPPDATA'].flatMap(
  (name) => process.env[name] ?? [],
);
const PLACES = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  ...FOLDERS.map((folder) => join(folder, 'Google/Chrome/Application/chrome.exe')),
  // A Chromium, too, and there on every Windows.
  ...FOLDERS.map((folder) => join(folder, 'Microsoft/Edge/Application/msedge.exe')),
];

/**
 * The browser for tests and pictures: from the setting `CHROMIUM_PATH`, else the first one that is installed, else the
 * one that its driver has downloaded.
 */
export function findChromium(): string | null {
  const { CHROMIUM_PATH, PATH = '' } = process.env;
  if (CHROMIUM_PATH) {
    if (existsSync(CHROMIUM_PATH)) return CHROMIUM_PATH;
    throw new Error(`CHROMIUM_PATH names "${CHROMIUM_PATH}", which does not exist`);
  }
  const onPath = PATH.split(delimiter).flatMap((folder) => NAMES.map((name) => join(folder, name)));
  return [...onPath, ...PLACES, chromium.executablePath()].find((path) => existsSync(path)) ?? null;
}

/** Linux servers have no GPU: software draws there. The browser for Macs comes without it. */
const DRAWING =
  process.platform === 'linux'
    ? ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist']
    : [];

/** A headless browser that draws with the GPU interface even where there is no GPU. */
export async function launchChromium(): Promise<Browser> {
  const executablePath = findChromium();
  if (!executablePath) {
    throw new Error('No Chromium found: install one, or name it in the setting CHROMIUM_PATH');
  }
  return chromium.launch({ executablePath, args: DRAWING });
}
