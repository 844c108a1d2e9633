import { spawnSync } from 'node:child_process';
import { parseArgs } from 'node:util';
import { loadEnv } from 'vite';
import { buildMinigame } from './minigame/build';
import { minigameHosts } from './minigame/hosts';
import { findHost } from './ownHost';
import { unsetSettings } from './unsetSettings';

/** `npm run build`: the finished page, or for a mini-game's host the folder that the host's tool opens. */
const args = process.argv.slice(2);
/** A host can be named in any shell; variables and options can't be set in the same way in all of them. */
if (args[0] && !args[0].startsWith('-')) {
  process.env.VITE_PLATFORM = args[0];
  args.unshift('--mode');
}
const { mode = 'production' } = parseArgs({
  args,
  options: { mode: { type: 'string', short: 'm' } },
  strict: false,
}).values as { mode?: string };

try {
  const { name } = await findHost(mode);
  if (name in minigameHosts) {
    // The mode may bear another name than its host.
    Object.assign(process.env, loadEnv(mode, process.cwd()));
    await buildMinigame(name);
  } else {
    const vite = ['node_modules/vite/bin/vite.js', 'build', ...args];
    process.exitCode = spawnSync(process.execPath, vite, { stdio: 'inherit' }).status ?? 1;
  }
  const unset = name === 'WEB_DEV' ? [] : await unsetSettings(mode);
  if (unset.length > 0) console.log(`Nobody has set what ${name} would use: ${unset.join(', ')}`);
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
