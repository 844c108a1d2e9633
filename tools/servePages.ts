import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build, type InlineConfig, preview } from 'vite';
import { OLDEST_BROWSERS } from './oldestBrowsers';
import { removeAtExit } from './removeAtExit';
import { resources } from './resources';

/**
 * Bundles pages of the repository and serves them, with the game's resources, to a browser that is driven by a program.
 * A page has its own path; a module is found below `/` by the name that it is given here.
 */
export async function servePages(
  port: number,
  input: Record<string, string>,
  headers: Record<string, string> = {},
): Promise<{ address: string; close(): Promise<void> }> {
  const outDir = mkdtempSync(join(tmpdir(), 'pages-'));
  removeAtExit(outDir);
  const common: InlineConfig = {
    configFile: false,
    publicDir: false,
    logLevel: 'error',
    plugins: [resources()],
  };
  await build({
    ...common,
    build: {
      outDir,
      target: OLDEST_BROWSERS,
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
