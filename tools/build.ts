import { spawnSync } from 'node:child_process';
import { parseArgs } from 'node:util';
import { loadEnv } from 'vite';
import { findMissingBuildSettings } from './findMissingBuildSettings';
import { buildMiniApp } from './miniApp/buildMiniApp';
import { miniAppPlatforms } from './miniApp/platforms';
import { findBuildPlatform } from './platformPlugin';

/**
 * Entry point of `npm run build`. It builds the game as a web page by default. For a mini-app platform such as WeChat,
 * it builds a folder that the platform's developer tool can open.
 */
const args = process.argv.slice(2);
// The platform can be the first argument, for example `npm run build WECHAT_GAME`. Unlike setting an environment
// variable, this works in every shell.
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
  const { name } = await findBuildPlatform(mode);
  if (name in miniAppPlatforms) {
    // Load the settings of the build mode here, because `buildMiniApp` only receives the platform, and the mode may
    // have a different name.
    Object.assign(process.env, loadEnv(mode, process.cwd()));
    await buildMiniApp(name);
  } else {
    const vite = ['node_modules/vite/bin/vite.js', 'build', ...args];
    process.exitCode = spawnSync(process.execPath, vite, { stdio: 'inherit' }).status ?? 1;
  }
  const unset = name === 'WEB_DEV' ? [] : await findMissingBuildSettings(mode);
  if (unset.length > 0)
    console.log(
      `These environment variables aren't set, so ${name} lacks the features that need them: ${unset.join(', ')}`,
    );
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
