import { spawn } from 'node:child_process';
import { createReadStream, existsSync, readFileSync, statSync } from 'node:fs';
import { extname, join, resolve, sep } from 'node:path';
import type { Connect, Plugin } from 'vite';
import { hash } from './assets/hash.ts';

/**
 * A change in these folders can change the built assets. This includes the game's code, because the fields of a
 * component class determine what its prefabs contain.
 */
const SOURCE_FOLDERS = [resolve('assets'), resolve('src')];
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
    async configResolved({ command }) {
      if (command === 'build' && !WERE_ASSETS_JUST_BUILT) await buildAssets();
    },
    // A built page loads the copy of the manifest whose name contains a hash. Otherwise, a page that is opened during
    // an update, or through a cache, could combine its code with the assets of another version.
    transformIndexHtml: (html, { server }) =>
      server ? html : html.replace('manifest.json', `manifest.${hash(readManifest())}.json`),
    configurePreviewServer(server) {
      server.middlewares.use('/resources', serveBuiltFile);
    },
    async configureServer(server) {
      const reportError = (error: Error) =>
        server.config.logger.error(error.message, { error, timestamp: true });
      console.log('Building the assets …');
      const firstBuild = buildAssets().catch(reportError);
      server.middlewares.use('/resources', serveBuiltFile);

      let latestBuild = firstBuild;
      let isRebuildScheduled = false;
      /** Rebuilds the assets, and reloads the page if any of them has changed. */
      const rebuild = async (): Promise<void> => {
        isRebuildScheduled = false;
        const oldManifest = readManifest();
        await buildAssets();
        if (readManifest() !== oldManifest) server.ws.send({ type: 'full-reload' });
      };
      let timer: NodeJS.Timeout | undefined;
      server.watcher.add(SOURCE_FOLDERS);
      server.watcher.on('all', (_event, path) => {
        if (!SOURCE_FOLDERS.some((folder) => path.startsWith(folder + sep))) return;
        clearTimeout(timer);
        timer = setTimeout(() => {
          // A rebuild that is still waiting for the previous one to finish will include this change, too.
          if (isRebuildScheduled) return;
          isRebuildScheduled = true;
          latestBuild = latestBuild.then(rebuild).catch(reportError);
        }, REBUILD_DELAY_MS);
      });
      // The server waits for this before it prints its address, because the page can't load without the assets.
      await firstBuild;
    },
  };
}

/** Returns the list of all built files. Their names contain hashes, so the list changes whenever an asset changes. */
function readManifest(): string {
  const path = join(BUILT_ASSETS_FOLDER, 'manifest.json');
  return existsSync(path) ? readFileSync(path, 'utf8') : '';
}
