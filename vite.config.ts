import { rmSync } from 'node:fs';
import { defineConfig } from 'vite';
import { ownHost } from './tools/ownHost.ts';
import { resources } from './tools/resources.ts';

const OUT = 'dist';
const CODE = 'code';

export default defineConfig(({ command }) => {
  if (command === 'build') rmSync(`${OUT}/${CODE}`, { recursive: true, force: true });
  return {
    /** The built page runs from any folder of any server. */
    base: './',
    publicDir: false,
    server: { port: 5173 },
    plugins: [ownHost(), resources()],
    build: {
      outDir: OUT,
      assetsDir: CODE,
      /** The built resources stay beside the page. */
      emptyOutDir: false,
      target: 'es2022',
      chunkSizeWarningLimit: 1500,
    },
    worker: { format: 'es' },
  };
});
