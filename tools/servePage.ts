import { createServer, type Plugin } from 'vite';

/** Serves the repository's pages to a browser that is driven by a program: nothing reloads when a file changes. */
export async function servePage(
  port: number,
  { plugins = [], headers = {} }: { plugins?: Plugin[]; headers?: Record<string, string> } = {},
): Promise<{ address: string; close(): Promise<void> }> {
  const server = await createServer({
    configFile: false,
    server: { port, headers, hmr: false, watch: null },
    optimizeDeps: { include: ['pixi.js'] },
    logLevel: 'error',
    plugins,
  });
  await server.listen();
  return { address: server.resolvedUrls!.local[0]!, close: () => server.close() };
}
