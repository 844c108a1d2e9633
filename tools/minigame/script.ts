import { readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { build, type InlineConfig, type Plugin } from 'vite';
import { ownHost } from '../ownHost';
import { minigameHosts } from './hosts';
import { MAIN, PACKAGES } from './packages';

/** Hosts' fast modes want it. */
const STRICT = "'use strict';\n";
/** What the game itself makes global and reads by its bare name. */
const GLOBALS = ['formatStr', 'initlang', 'mokw', 'sc', 'tc', 'queueMicrotask'];

/** PixiJS's surroundings are pages and workers; ours takes their place before anything of it runs. */
const ownSurroundings: Plugin = {
  name: 'own-surroundings',
  enforce: 'pre',
  load(id) {
    if (/(browserAll|webworkerAll)\.mjs$/.test(id)) return '';
    if (!id.endsWith('environment-browser/BrowserAdapter.mjs')) return null;
    const adapter = JSON.stringify(resolve('src/engine/minigame/pixiAdapter.ts'));
    return `export { adapter as BrowserAdapter } from ${adapter};`;
  },
};

/** One classic script: a library's imports stay plain, those of pages ask for the document. */
const scriptOf = (name: string, entry: string, outDir: string, head: string): InlineConfig => ({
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
      output: { codeSplitting: false, entryFileNames: '[name].js', postBanner: STRICT + head },
    },
  },
});

/**
 * Writes the game as a mini-game's host runs it: `game.js`, and `workers/sound.js` beside it. Programs that drive the
 * game have an entry of their own.
 */
export async function buildScript(
  platform: string,
  outDir: string,
  entry = 'src/minigame.ts',
): Promise<void> {
  const hostObject = minigameHosts[platform]?.object;
  if (!hostObject) throw new Error(`${platform} has a page: only ${Object.keys(minigameHosts)} run scripts`);
  process.env.VITE_PLATFORM = platform;
  const adapter = await ownHost(platform);
  // The host's object may be a name without a place in the global object.
  const head =
    readFileSync('tools/minigame/head.js', 'utf8') +
    `if (!gameScope.${hostObject}) gameScope.${hostObject} = ${hostObject};\n`;
  const define = {
    // A host may have the name and no page behind it, where PixiJS would look for its canvas.
    'globalThis.HTMLCanvasElement': 'undefined',
    globalThis: 'gameScope',
    performance: 'gameClock',
    HOST_OBJECT: JSON.stringify(hostObject),
    PACKAGES: JSON.stringify(Object.keys(PACKAGES).filter((name) => name !== MAIN)),
    ...Object.fromEntries(GLOBALS.map((name) => [name, `gameScope.${name}`])),
  };
  await build({
    ...scriptOf('game', entry, outDir, head),
    mode: platform,
    define,
    plugins: [adapter, ownSurroundings],
  });
  await build(scriptOf('sound', 'src/engine/minigame/soundWorker.ts', join(outDir, 'workers'), ''));
}
