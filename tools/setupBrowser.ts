import { spawnSync } from 'node:child_process';
import { findChromiumPath } from './chromium';

const canRun = (command: string, ...args: string[]): boolean => spawnSync(command, args).status === 0;

/** Whether a Chinese font is installed. Only Linux is checked, because other systems come with one. */
const hasChineseFont = (): boolean =>
  process.platform !== 'linux' || spawnSync('fc-list', [':lang=zh', 'family']).stdout?.length > 0;

/** Linux package managers, with their commands and their names for Chromium and a Chinese font. */
const packageManagers = [
  {
    name: 'apt-get',
    install: 'apt-get install -y --no-install-recommends',
    update: 'apt-get update',
    browser: 'chromium',
    font: 'fonts-noto-cjk fontconfig',
  },
  { name: 'apk', install: 'apk add', browser: 'chromium', font: 'font-noto-cjk' },
  { name: 'dnf', install: 'dnf install -y', browser: 'chromium', font: 'google-noto-sans-cjk-fonts' },
  { name: 'pacman', install: 'pacman -Sy --noconfirm', browser: 'chromium', font: 'noto-fonts-cjk' },
];
const manager = packageManagers.find(({ name }) => canRun(name, '--version'));
const isRootUser = process.getuid?.() === 0;

function runCommand(line: string, output: 'ignore' | 'inherit' = 'ignore'): boolean {
  console.log(`> ${line}`);
  return spawnSync(line, { shell: true, stdio: ['ignore', output, 'inherit'] }).status === 0;
}

function installSystemPackage(what: 'browser' | 'font'): boolean {
  if (!manager || !isRootUser) return false;
  process.env.DEBIAN_FRONTEND = 'noninteractive';
  if (manager.update) runCommand(manager.update);
  return runCommand(`${manager.install} ${manager[what]}`);
}

function createMissingPackageError(name: string, what: 'browser' | 'font'): Error {
  const how = manager
    ? `Install it with: sudo ${manager.install} ${manager[what]}`
    : "Please install it with your system's package manager.";
  return new Error(`The browser tests need ${name}. ${how}`);
}

/**
 * Command that downloads Chromium into the user's own folder. For root, it also installs the libraries that Chromium
 * needs, because a minimal Linux has none of them.
 */
const CHROMIUM_DOWNLOAD_COMMAND = `npx playwright-core install chromium --no-shell${isRootUser ? ' --with-deps' : ''}`;

/**
 * Installs Chromium and a Chinese font for the browser tests, if they are missing. If the system's package manager
 * can't install Chromium, Playwright downloads it.
 */
function setup(): void {
  if (!findChromiumPath()) installSystemPackage('browser');
  if (!findChromiumPath()) runCommand(CHROMIUM_DOWNLOAD_COMMAND, 'inherit');
  if (!findChromiumPath())
    throw createMissingPackageError(
      'Chrome or Chromium (the environment variable CHROMIUM_PATH can contain its path)',
      'browser',
    );
  if (!hasChineseFont() && !installSystemPackage('font'))
    throw createMissingPackageError('a Chinese font', 'font');
}

try {
  setup();
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
