/**
 * Installs the packages if they are missing, and with `--browser` also Chromium and a Chinese font. This file is plain
 * JavaScript and doesn't import any packages, because it runs before they are installed.
 */
import { spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const MIN_NODE_VERSION = [20, 19];
/** Contains the ID of the process that installs packages. The file remains until the installation has succeeded. */
const INSTALLER_FILE = 'node_modules/.installer';

function stop(message) {
  console.error(message);
  process.exit(1);
}

function run(command, args, options = {}) {
  const { status, error } = spawnSync(command, args, { stdio: 'inherit', ...options });
  return !error && status === 0;
}

function checkNode() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major > MIN_NODE_VERSION[0] || (major === MIN_NODE_VERSION[0] && minor >= MIN_NODE_VERSION[1])) return;
  stop(`Node.js ${MIN_NODE_VERSION.join('.')} or later is needed; this is ${process.versions.node}.`);
}

/** Whether every package that the lock file requires on all machines is installed in the right version. */
function hasPackages() {
  const { packages } = JSON.parse(readFileSync('package-lock.json', 'utf8'));
  return Object.entries(packages).every(([folder, { version, optional, peer }]) => {
    if (!folder || optional || peer) return true;
    const file = `${folder}/package.json`;
    return existsSync(file) && JSON.parse(readFileSync(file, 'utf8')).version === version;
  });
}

function isRunning(processId) {
  try {
    return process.kill(processId, 0);
  } catch {
    return false;
  }
}

function installPackages() {
  const isIncomplete = existsSync(INSTALLER_FILE);
  if (!isIncomplete && hasPackages()) return;
  console.log('Installing packages …');
  // An interrupted or failed installation can leave incomplete packages, which npm would keep.
  if (isIncomplete && !isRunning(Number(readFileSync(INSTALLER_FILE, 'utf8')))) {
    rmSync('node_modules', { recursive: true, force: true });
  }
  mkdirSync('node_modules', { recursive: true });
  writeFileSync(INSTALLER_FILE, `${process.pid}`);
  // After Ctrl+C, wait for npm, because it still deletes packages for a while.
  process.on('SIGINT', () => {});
  // `--no-save` keeps the lock file unchanged, because older versions of npm would rewrite it.
  if (!run('npm install --no-save --no-audit --no-fund --loglevel=error', [], { shell: true })) {
    stop('The packages could not be installed: see above, then try again.');
  }
  rmSync(INSTALLER_FILE, { force: true });
}

process.chdir(fileURLToPath(new URL('..', import.meta.url)));
checkNode();
installPackages();
if (
  process.argv.includes('--browser') &&
  !run(process.execPath, ['--import', 'tsx', 'tools/setupBrowser.ts'])
) {
  process.exit(1);
}
