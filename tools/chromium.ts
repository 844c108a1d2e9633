import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { type Browser, chromium } from 'playwright-core';

const BROWSER_COMMANDS = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];
/** Folders for programs on Windows: for all users, for 32-bit programs, and for the current user. */
const WINDOWS_PROGRAM_FOLDERS = ['ProgramFiles', 'ProgramFiles(x86)', 'LOCALAPPDATA'].flatMap(
  (name) => process.env[name] ?? [],
);
const BROWSER_PATHS = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  ...WINDOWS_PROGRAM_FOLDERS.map((folder) => join(folder, 'Google/Chrome/Application/chrome.exe')),
  // Edge is also based on Chromium, and comes with Windows.
  ...WINDOWS_PROGRAM_FOLDERS.map((folder) => join(folder, 'Microsoft/Edge/Application/msedge.exe')),
];

/**
 * Returns the path of the browser for tests and screenshots, or null if there is none. The environment variable
 * `CHROMIUM_PATH` has priority, followed by installed browsers and the one that Playwright has downloaded.
 */
export function findChromiumPath(): string | null {
  const { CHROMIUM_PATH, PATH = '' } = process.env;
  if (CHROMIUM_PATH) {
    if (existsSync(CHROMIUM_PATH)) return CHROMIUM_PATH;
    throw new Error(`CHROMIUM_PATH names "${CHROMIUM_PATH}", which does not exist`);
  }
  const pathCandidates = PATH.split(delimiter).flatMap((folder) =>
    BROWSER_COMMANDS.map((name) => join(folder, name)),
  );
  return (
    [...pathCandidates, ...BROWSER_PATHS, chromium.executablePath()].find((path) => existsSync(path)) ?? null
  );
}

/**
 * Browser options for drawing without a GPU, which Linux servers don't have. The macOS version of the browser doesn't
 * include the software renderer.
 */
const SOFTWARE_RENDERING_ARGS =
  process.platform === 'linux'
    ? ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist']
    : [];

/** Starts a headless browser that supports WebGL even without a GPU. */
export async function launchChromium(): Promise<Browser> {
  const executablePath = findChromiumPath();
  if (!executablePath) {
    throw new Error(
      'No Chromium found: install one, or set the environment variable CHROMIUM_PATH to its path',
    );
  }
  return chromium.launch({ executablePath, args: SOFTWARE_RENDERING_ARGS });
}
