import { spawn } from 'node:child_process';
import { createReadStream, existsSync, statSync } from 'node:fs';
import { extname, join, resolve, sep } from 'node:path';
import type { Connect, Plugin, ViteDevServer } from 'vite';

const SOURCES = resolve('assets');
const BUILT = resolve('dist/resources');
/** Many files change together when an editor or a branch switch writes them. */
const QUIET_MS = 80;
/** `npm test` has just built them, once for all its tests. */
const IS_BUILT = !!process.env.ASSETS_BUILT;
const TYPES: Record<string, string> = {
  '.json': 'application/json',
  '.webp': 'image/webp',
  '.txt': 'text/plain; charset=utf-8',
};

/** A process of its own, so that each build reads prefabs and component classes as they are now. */
function buildResources(): Promise<void> {
  const build = spawn(process.execPath, ['--import', 'tsx', 'tools/assets/build.ts'], { stdio: 'inherit' });
  return new Promise((done, failed) => {
    build.on('error', failed);
    build.on('exit', (code) => (code === 0 ? done() : failed(new Error('The assets could not be built'))));
  });
}

const answer: Connect.NextHandleFunction = (request, response, next) => {
  const path = join(BUILT, decodeURIComponent(new URL(request.url!, 'http://page').pathname));
  if (!path.startsWith(BUILT + sep) || !existsSync(path) || !statSync(path).isFile()) {
    response.statusCode = 404;
    response.end();
    return;
  }
  response.setHeader('Content-Type', TYPES[extname(path)] ?? 'application/octet-stream');
  response.setHeader('Cache-Control', 'no-cache');
  createReadStream(path).on('error', next).pipe(response);
};

/** Builds what the game loads, serves it under /resources/, and builds it again when its sources change. */
export function resources(): Plugin {
  return {
    name: 'resources',
    // All other files have new names when they change.
    transformIndexHtml: (html) => html.replace('manifest.json', `manifest.json?${Date.now()}`),
    closeBundle: {
      sequential: true,
      async handler() {
        if (this.environment.config.command === 'build' && !IS_BUILT) await buildResources();
      },
    },
    configurePreviewServer(server) {
      server.middlewares.use('/resources', answer);
    },
    configureServer(server) {
      let built = IS_BUILT ? Promise.resolve() : buildResources();
      built.catch(report(server));
      server.middlewares.use('/resources', async (request, response, next) => {
        await built.catch(() => {});
        answer(request, response, next);
      });

      let timer: NodeJS.Timeout | undefined;
      server.watcher.add(SOURCES);
      server.watcher.on('all', (_event, path) => {
        if (!path.startsWith(SOURCES + sep)) return;
        clearTimeout(timer);
        timer = setTimeout(() => {
          built = built.catch(() => {}).then(buildResources);
          built.then(() => server.ws.send({ type: 'full-reload' })).catch(report(server));
        }, QUIET_MS);
      });
    },
  };
}

function report(server: ViteDevServer): (error: Error) => void {
  return (error) => server.config.logger.error(error.message, { error, timestamp: true });
}
