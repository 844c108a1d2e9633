import { spawnSync } from 'node:child_process';
import { parseArgs } from 'node:util';
import { loadEnv } from 'vite';
import { findUnsetSettings } from './findUnsetSettings';
import { findHost } from './hostPlugin';
import { buildMinigame } from './minigame/buildMinigame';
import { minigameHosts } from './minigame/hosts';

/**
 * `npm run build`: builds the game as a web page, or for a mini-game host such as WeChat, as a folder for the host's
 * developer tool.
 */
const args = process.argv.slice(2);
/** The host is a plain argument instead of a variable or an option, because shells differ in how they pass those. */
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
    // The mode may have a different name from its host, so its settings have to be loaded here.
    Object.assign(process.env, loadEnv(mode, process.cwd()));
    await buildMinigame(name);
  } else {
    const vite = ['node_modules/vite/bin/vite.js', 'build', ...args];
    process.exitCode = spawnSync(process.execPath, vite, { stdio: 'inherit' }).status ?? 1;
  }
  const unset = name === 'WEB_DEV' ? [] : await findUnsetSettings(mode);
  if (unset.length > 0)
    console.log(
      `These environment variables aren't set, so ${name} lacks the features that need them: ${unset.join(', ')}`,
    );
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
