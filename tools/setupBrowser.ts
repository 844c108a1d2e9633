import { spawnSync } from 'node:child_process';
import { findChromium } from './chromium';

const works = (command: string, ...args: string[]): boolean => spawnSync(command, args).status === 0;

/** Other systems bring Chinese fonts along. */
const hasChineseFont = (): boolean =>
  process.platform !== 'linux' || spawnSync('fc-list', [':lang=zh', 'family']).stdout?.length > 0;

/** How Linux's package managers are asked, and what they call a Chromium and a Chinese font. */
const managers = [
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
const manager = managers.find(({ name }) => works(name, '--version'));
const isRoot = process.getuid?.() === 0;

function runLine(line: string, output: 'ignore' | 'inherit' = 'ignore'): boolean {
  console.log(`> ${line}`);
  return spawnSync(line, { shell: true, stdio: ['ignore', output, 'inherit'] }).status === 0;
}

function installFromSystem(what: 'browser' | 'font'): boolean {
  if (!manager || !isRoot) return false;
  process.env.DEBIAN_FRONTEND = 'noninteractive';
  if (manager.update) runLine(manager.update);
  return runLine(`${manager.install} ${manager[what]}`);
}

function lacking(name: string, what: 'browser' | 'font'): Error {
  const how = manager ? `Install it with: sudo ${manager.install} ${manager[what]}` : 'Please install it.';
  return new Error(`The browser tests need ${name}. ${how}`);
}

/** Into the user's own folder. Root gets the libraries that it needs, too: a bare Linux has none of them. */
const DOWNLOAD = `npx playwright-core install chromium --no-shell${isRoot ? ' --with-deps' : ''}`;

/** The browser tests need a Chromium that draws Chinese. Not every system has one to install: its driver downloads one. */
function setup(): void {
  if (!findChromium()) installFromSystem('browser');
  if (!findChromium()) runLine(DOWNLOAD, 'inherit');
  if (!findChromium()) throw lacking('Chrome or Chromium (CHROMIUM_PATH may say where it is)', 'browser');
  if (!hasChineseFont() && !installFromSystem('font')) throw lacking('a Chinese font', 'font');
}

try {
  setup();
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
