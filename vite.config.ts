import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { defineConfig, type Plugin, type UserConfig } from 'vite';
import { hostPlugin } from './tools/hostPlugin';
import { OLDEST_BROWSERS } from './tools/oldestBrowsers.ts';
import { resourcesPlugin } from './tools/resourcesPlugin';

const CODE = 'code';

/** Deletes the code of the last build. The built assets next to it are kept. */
const freshCode: Plugin = {
  name: 'fresh-code',
  apply: 'build',
  configResolved: ({ build }) => rmSync(join(build.outDir, CODE), { recursive: true, force: true }),
};

/** Gives the page of `npm start` more functions than the built page has. */
const workPage: Plugin = {
  name: 'work-page',
  apply: 'serve',
  transformIndexHtml: {
    order: 'pre',
    handler: (html) => html.replace('/src/main.ts', '/tools/workPage.ts'),
  },
};

export default defineConfig(
  async ({ mode }): Promise<UserConfig> => ({
    /** A relative address, so that the built page runs from any folder of any web server. */
    base: './',
    publicDir: false,
    server: { port: 5173 },
    plugins: [await hostPlugin(mode), freshCode, workPage, resourcesPlugin()],
    build: {
      outDir: 'dist',
      assetsDir: CODE,
      emptyOutDir: false,
      target: OLDEST_BROWSERS,
      chunkSizeWarningLimit: 1500,
    },
    worker: { format: 'es' },
  }),
);
