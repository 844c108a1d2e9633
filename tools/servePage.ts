import { createServer, type Plugin } from 'vite';
import { dependencies } from '../package.json';

/** Serves the repository's pages to a browser that is driven by a program: nothing reloads when a file changes. */
export async function servePage(
  port: number,
  { plugins = [], headers = {} }: { plugins?: Plugin[]; headers?: Record<string, string> } = {},
): Promise<{ address: string; close(): Promise<void> }> {
  const server = await createServer({
    configFile: false,
    server: { port, headers, hmr: false, watch: null },
    // A package found only later would reload the page; and `npm start` may be running beside this.
    optimizeDeps: { include: Object.keys(dependencies), noDiscovery: true },
    cacheDir: 'node_modules/.cache/pages',
    logLevel: 'error',
    plugins,
  });
  await server.listen();
  return { address: server.resolvedUrls!.local[0], close: () => server.close() };
}
