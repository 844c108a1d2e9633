import { spawnSync } from 'node:child_process';
import { findChromium } from './chromium';

const works = (command: string, ...args: string[]): boolean => spawnSync(command, args).status === 0;

/** Other systems bring Chinese fonts along. */
const hasChineseFont = (): boolean =>
  process.platform !== 'linux' || spawnSync('fc-list', [':lang=zh', 'family']).stdout?.length > 0;

/** How each package manager is asked, and what it calls a Chromium and a Chinese font. */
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
  { name: 'brew', install: 'brew install', browser: 'chromium', font: 'font-noto-sans-cjk' },
];

function runLine(line: string): boolean {
  console.log(`> ${line}`);
  return spawnSync(line, { shell: true, stdio: ['ignore', 'ignore', 'inherit'] }).status === 0;
}

/** The browser tests need a Chromium that draws Chinese: installed by root, asked for otherwise. */
function setup(): void {
  const needsBrowser = !findChromium();
  const needsFont = !hasChineseFont();
  if (!needsBrowser && !needsFont) return;

  const manager = managers.find(({ name }) => works(name, '--version'));
  const wanted = [needsBrowser && manager?.browser, needsFont && manager?.font].filter(Boolean).join(' ');
  const command = manager && `${manager.install} ${wanted}`;
  if (manager && command && process.getuid?.() === 0) {
    process.env.DEBIAN_FRONTEND = 'noninteractive';
    if (manager.update) runLine(manager.update);
    if (runLine(command) && findChromium()) return;
  }
  const missing = [needsBrowser && 'Chromium', needsFont && 'a Chinese font'].filter(Boolean).join(' and ');
  console.error(
    `The browser tests need ${missing}. ${command ? `Install with: sudo ${command}` : 'Please install it.'}`,
  );
  if (needsBrowser) console.error('A Chromium at another place can be named in the setting CHROMIUM_PATH.');
  process.exitCode = 1;
}

try {
  setup();
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
