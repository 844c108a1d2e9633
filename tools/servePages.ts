import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build, type InlineConfig, preview } from 'vite';
import { deleteFolderAtExit } from './deleteFolderAtExit';
import { OLDEST_SUPPORTED_BROWSERS } from './oldestBrowsers';
import { resourcesPlugin } from './resourcesPlugin';

/**
 * Bundles pages of the repository, and serves them together with the game's assets, so that an automated browser can
 * open them. A page is served under its own path, and a module as `/<name>.js` with its name from `input`.
 */
export async function servePages(
  port: number,
  input: Record<string, string>,
  headers: Record<string, string> = {},
): Promise<{ address: string; close(): Promise<void> }> {
  const outDir = mkdtempSync(join(tmpdir(), 'pages-'));
  deleteFolderAtExit(outDir);
  const common: InlineConfig = {
    configFile: false,
    publicDir: false,
    logLevel: 'error',
    plugins: [resourcesPlugin()],
  };
  await build({
    ...common,
    build: {
      outDir,
      target: OLDEST_SUPPORTED_BROWSERS,
      minify: false,
      reportCompressedSize: false,
      chunkSizeWarningLimit: Number.POSITIVE_INFINITY,
      rolldownOptions: {
        input,
        output: { entryFileNames: '[name].js' },
        preserveEntrySignatures: 'allow-extension',
      },
    },
    worker: { format: 'es' },
  });
  const server = await preview({ ...common, build: { outDir }, preview: { port, headers } });
  return { address: server.resolvedUrls!.local[0], close: () => server.close() };
}
