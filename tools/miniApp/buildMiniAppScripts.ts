import { readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { build, type InlineConfig, type Plugin } from 'vite';
import { licensesPlugin } from '../licensesPlugin';
import { platformPlugin } from '../platformPlugin';
import { ASSET_FOLDERS_BY_PACKAGE, MAIN_PACKAGE_NAME } from './packages';
import { miniAppPlatforms } from './platforms';

/** The high-performance modes of the platforms require strict mode. */
const STRICT_MODE_DIRECTIVE = "'use strict';\n";
/** Global names that the game itself creates and uses without a prefix such as `window`. */
const GAME_GLOBAL_NAMES = ['formatStr', 'initlang', 'mokw', 'sc', 'tc', 'queueMicrotask'];

/**
 * PixiJS contains code for web pages and for workers. This plugin replaces it with our own code for mini-app platforms,
 * before PixiJS uses it.
 */
const miniAppEnvironmentPlugin: Plugin = {
  name: 'mini-app-environment',
  enforce: 'pre',
  load(id) {
    if (/(browserAll|webworkerAll)\.mjs$/.test(id)) return '';
    if (!id.endsWith('environment-browser/BrowserAdapter.mjs')) return null;
    const adapter = JSON.stringify(resolve('src/engine/miniApp/pixiAdapter.ts'));
    return `export { adapter as BrowserAdapter } from ${adapter};`;
  },
};

/**
 * Configuration for a single classic script. It is built as a library, because a page build would add import code that
 * needs a `document`.
 */
const createScriptBuildConfig = (
  name: string,
  entry: string,
  outDir: string,
  scriptHead: string,
): InlineConfig => ({
  configFile: false,
  publicDir: false,
  logLevel: 'warn',
  build: {
    outDir,
    emptyOutDir: false,
    target: 'es2017',
    reportCompressedSize: false,
    chunkSizeWarningLimit: Number.POSITIVE_INFINITY,
    lib: { entry: { [name]: resolve(entry) }, formats: ['iife'], name },
    rolldownOptions: {
      output: {
        codeSplitting: false,
        entryFileNames: '[name].js',
        postBanner: STRICT_MODE_DIRECTIVE + scriptHead,
      },
    },
  },
});

/**
 * Builds the scripts that a mini-app platform runs: `game.js` and `workers/sound.js`. Test programs pass their own
 * `entry`.
 */
export async function buildMiniAppScripts(
  platform: string,
  outDir: string,
  entry = 'src/miniApp.ts',
): Promise<void> {
  const globalObject = miniAppPlatforms[platform]?.globalObjectName;
  if (!globalObject)
    throw new Error(
      `There is no script build for ${platform}, only for ${Object.keys(miniAppPlatforms).join(', ')}`,
    );
  process.env.VITE_PLATFORM = platform;
  const adapter = await platformPlugin(platform);
  // Some platforms provide their API object (such as `wx`) as a variable, but not as a property of the global object.
  const scriptHead =
    readFileSync('tools/miniApp/head.js', 'utf8') +
    `if (!gameScope.${globalObject}) gameScope.${globalObject} = ${globalObject};\n`;
  const define = {
    // Some platforms define `HTMLCanvasElement` although they don't run a web page. PixiJS would then expect its canvas
    // to be an HTML element.
    'globalThis.HTMLCanvasElement': 'undefined',
    globalThis: 'gameScope',
    performance: 'gameClock',
    PLATFORM_OBJECT: JSON.stringify(globalObject),
    PACKAGES: JSON.stringify(
      Object.keys(ASSET_FOLDERS_BY_PACKAGE).filter((name) => name !== MAIN_PACKAGE_NAME),
    ),
    ...Object.fromEntries(GAME_GLOBAL_NAMES.map((name) => [name, `gameScope.${name}`])),
  };
  await build({
    ...createScriptBuildConfig('game', entry, outDir, scriptHead),
    mode: platform,
    define,
    plugins: [adapter, miniAppEnvironmentPlugin, licensesPlugin],
  });
  await build(
    createScriptBuildConfig('sound', 'src/engine/miniApp/soundWorker.ts', join(outDir, 'workers'), ''),
  );
}
