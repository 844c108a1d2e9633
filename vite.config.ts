import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { defineConfig, type Plugin, type UserConfig } from 'vite';
import { OLDEST_BROWSERS } from './tools/oldestBrowsers.ts';
import { ownHost } from './tools/ownHost.ts';
import { resources } from './tools/resources.ts';

const CODE = 'code';

/** The last build's code makes way; the built resources stay beside the page. */
const freshCode: Plugin = {
  name: 'fresh-code',
  apply: 'build',
  configResolved: ({ build }) => rmSync(join(build.outDir, CODE), { recursive: true, force: true }),
};

/** `npm start` has more to offer than the built page. */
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
    /** The built page runs from any folder of any server. */
    base: './',
    publicDir: false,
    server: { port: 5173 },
    plugins: [await ownHost(mode), freshCode, workPage, resources()],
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
