import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { defineConfig, type Plugin, type UserConfig } from 'vite';
import { licensesPlugin } from './tools/licensesPlugin.ts';
import { OLDEST_SUPPORTED_BROWSERS } from './tools/oldestBrowsers.ts';
import { platformPlugin } from './tools/platformPlugin.ts';
import { resourcesPlugin } from './tools/resourcesPlugin.ts';

const CODE_FOLDER = 'code';

/** Deletes the code of the last build. The built assets next to it are kept. */
const deleteOldCode: Plugin = {
  name: 'delete-old-code',
  apply: 'build',
  configResolved: ({ build }) => rmSync(join(build.outDir, CODE_FOLDER), { recursive: true, force: true }),
};

/** Gives the page of `npm start` more functions than the built page has. */
const developmentPage: Plugin = {
  name: 'development-page',
  apply: 'serve',
  transformIndexHtml: {
    order: 'pre',
    handler: (html) => html.replace('/src/main.ts', '/tools/developmentPage.ts'),
  },
};

export default defineConfig(
  async ({ mode }): Promise<UserConfig> => ({
    /** A relative URL lets the built page run from any folder of any web server. */
    base: './',
    publicDir: false,
    server: { port: 5173 },
    plugins: [await platformPlugin(mode), deleteOldCode, developmentPage, resourcesPlugin(), licensesPlugin],
    build: {
      outDir: 'dist',
      assetsDir: CODE_FOLDER,
      emptyOutDir: false,
      target: OLDEST_SUPPORTED_BROWSERS,
      chunkSizeWarningLimit: 1500,
    },
    worker: { format: 'es' },
  }),
);
