import { createReadStream, existsSync, readFileSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, resolve, sep } from 'node:path';
import { bundleAsScript } from '../bundleAsScript';

const SIMULATED_PHONE_FOLDER = 'tools/platforms/script';
const CONTENT_TYPE_BY_EXTENSION: Record<string, string> = { '.html': 'text/html', '.js': 'text/javascript' };
/** These headers forbid running code that is created from strings, because mini-app platforms don't allow it. */
const RESPONSE_HEADERS = { 'Content-Security-Policy': "script-src 'self'", 'Cache-Control': 'no-store' };
/** In workers, mini-app platforms offer this object instead of the browser's global functions. */
const WORKER_PRELUDE = `var worker = {
  onMessage: (handler) => addEventListener('message', ({ data }) => handler(data)),
  postMessage: (message) => postMessage(message),
};
`;

/** Serves the build of a mini-app platform, and a page that runs this build in a worker. */
export async function serveMiniApp(folder: string): Promise<{ address: string; close(): Promise<void> }> {
  const ownFiles: Record<string, string> = {
    '/': readFileSync(`${SIMULATED_PHONE_FOLDER}/index.html`, 'utf8'),
    '/page.js': await bundleAsScript(`${SIMULATED_PHONE_FOLDER}/page.ts`, 'page'),
    '/platform.js': await bundleAsScript(`${SIMULATED_PHONE_FOLDER}/worker.ts`, 'platform'),
  };
  const findFile = (path: string): string | undefined => {
    const file = join(resolve(folder), path);
    const isInside = file.startsWith(resolve(folder) + sep);
    return isInside && existsSync(file) && statSync(file).isFile() ? file : undefined;
  };

  const server = createServer((request, response) => {
    const path = decodeURIComponent(request.url!);
    const text = ownFiles[path] ?? readScript(path, findFile);
    response.setHeaders(new Map(Object.entries(RESPONSE_HEADERS)));
    response.setHeader(
      'Content-Type',
      path === '/'
        ? CONTENT_TYPE_BY_EXTENSION['.html']
        : (CONTENT_TYPE_BY_EXTENSION[extname(path)] ?? 'application/octet-stream'),
    );
    const file = path.startsWith('/game/') && findFile(path.slice('/game/'.length));
    if (text !== undefined) response.end(text);
    else if (file) createReadStream(file).pipe(response);
    else response.writeHead(404).end();
  });
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  const { port } = server.address() as AddressInfo;
  return {
    address: `http://127.0.0.1:${port}/`,
    close: () => new Promise((closed) => server.close(() => closed())),
  };
}

/**
 * Returns the code of a script, or undefined if the script doesn't exist. The game's scripts are wrapped in a function,
 * because mini-app platforms run them inside one.
 */
function readScript(path: string, findFile: (path: string) => string | undefined): string | undefined {
  const [, part, name] = /^\/(game|worker)\/(.+\.js)$/.exec(path) ?? [];
  const file = name && findFile(name);
  if (!file) return undefined;
  const code = readFileSync(file, 'utf8');
  if (part === 'worker') return WORKER_PRELUDE + code;
  return `(function (require, module, exports) {${code}\n})(undefined, { exports: {} }, {});`;
}
