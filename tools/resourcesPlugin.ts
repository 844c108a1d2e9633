import { spawn } from 'node:child_process';
import { createReadStream, existsSync, statSync } from 'node:fs';
import { extname, join, resolve, sep } from 'node:path';
import type { Connect, Plugin, ViteDevServer } from 'vite';

const ASSET_SOURCE_FOLDER = resolve('assets');
const BUILT_ASSETS_FOLDER = resolve('dist/resources');
/** Editors and branch switches write many files at once, so a rebuild waits until no file has changed for this long. */
const REBUILD_DELAY_MS = 80;
/** Whether the assets have just been built. `npm test` builds them once, and then sets this variable for all tests. */
const WERE_ASSETS_JUST_BUILT = !!process.env.ASSETS_BUILT;
const CONTENT_TYPE_BY_EXTENSION: Record<string, string> = {
  '.json': 'application/json',
  '.webp': 'image/webp',
  '.txt': 'text/plain; charset=utf-8',
};

/** Builds the assets in a separate process, so that each build reads the current prefabs and component classes. */
function buildAssets(): Promise<void> {
  const build = spawn(process.execPath, ['--import', 'tsx', 'tools/assets/build.ts'], { stdio: 'inherit' });
  return new Promise((done, failed) => {
    build.on('error', failed);
    build.on('exit', (code) => (code === 0 ? done() : failed(new Error('The assets could not be built'))));
  });
}

const serveBuiltFile: Connect.NextHandleFunction = (request, response, next) => {
  const path = join(BUILT_ASSETS_FOLDER, decodeURIComponent(new URL(request.url!, 'http://page').pathname));
  if (!path.startsWith(BUILT_ASSETS_FOLDER + sep) || !existsSync(path) || !statSync(path).isFile()) {
    response.statusCode = 404;
    response.end();
    return;
  }
  response.setHeader('Content-Type', CONTENT_TYPE_BY_EXTENSION[extname(path)] ?? 'application/octet-stream');
  response.setHeader('Cache-Control', 'no-cache');
  createReadStream(path).on('error', next).pipe(response);
};

/** Builds the assets, serves them under /resources/, and rebuilds them when their sources change. */
export function resourcesPlugin(): Plugin {
  return {
    name: 'resources',
    // The manifest is the only file that keeps its name when it changes. A changing URL prevents the browser from using
    // an outdated copy.
    transformIndexHtml: (html) => html.replace('manifest.json', `manifest.json?${Date.now()}`),
    closeBundle: {
      sequential: true,
      async handler() {
        if (this.environment.config.command === 'build' && !WERE_ASSETS_JUST_BUILT) await buildAssets();
      },
    },
    configurePreviewServer(server) {
      server.middlewares.use('/resources', serveBuiltFile);
    },
    configureServer(server) {
      let buildFinished = WERE_ASSETS_JUST_BUILT ? Promise.resolve() : buildAssets();
      buildFinished.catch(createErrorReporter(server));
      server.middlewares.use('/resources', async (request, response, next) => {
        await buildFinished.catch(() => {});
        serveBuiltFile(request, response, next);
      });

      let timer: NodeJS.Timeout | undefined;
      server.watcher.add(ASSET_SOURCE_FOLDER);
      server.watcher.on('all', (_event, path) => {
        if (!path.startsWith(ASSET_SOURCE_FOLDER + sep)) return;
        clearTimeout(timer);
        timer = setTimeout(() => {
          buildFinished = buildFinished.catch(() => {}).then(buildAssets);
          buildFinished
            .then(() => server.ws.send({ type: 'full-reload' }))
            .catch(createErrorReporter(server));
        }, REBUILD_DELAY_MS);
      });
    },
  };
}

function createErrorReporter(server: ViteDevServer): (error: Error) => void {
  return (error) => server.config.logger.error(error.message, { error, timestamp: true });
}
