import { createReadStream, existsSync, readFileSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, resolve, sep } from 'node:path';
import { asScript } from '../asScript';

const HERE = 'tools/hosts/script';
const TYPES: Record<string, string> = { '.html': 'text/html', '.js': 'text/javascript' };
/** Hosts run no code that is made of texts. */
const HEADERS = { 'Content-Security-Policy': "script-src 'self'", 'Cache-Control': 'no-store' };
/** A worker of a host has this instead of its browser's own names. */
const WORKER_HEAD = `var worker = {
  onMessage: (handler) => addEventListener('message', ({ data }) => handler(data)),
  postMessage: (message) => postMessage(message),
};
`;

/** Serves the folder of a mini-game, and the page in whose worker it runs. */
export async function serveScript(folder: string): Promise<{ address: string; close(): Promise<void> }> {
  const own: Record<string, string> = {
    '/': readFileSync(`${HERE}/index.html`, 'utf8'),
    '/page.js': await asScript(`${HERE}/page.ts`, 'page'),
    '/host.js': await asScript(`${HERE}/worker.ts`, 'host'),
  };
  const find = (path: string): string | undefined => {
    const file = join(resolve(folder), path);
    const isInside = file.startsWith(resolve(folder) + sep);
    return isInside && existsSync(file) && statSync(file).isFile() ? file : undefined;
  };

  const server = createServer((request, response) => {
    const path = decodeURIComponent(request.url!);
    const text = own[path] ?? scriptIn(path, find);
    response.setHeaders(new Map(Object.entries(HEADERS)));
    response.setHeader(
      'Content-Type',
      path === '/' ? TYPES['.html'] : (TYPES[extname(path)] ?? 'application/octet-stream'),
    );
    const file = path.startsWith('/game/') && find(path.slice('/game/'.length));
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

/** Hosts run each script in a function of its own. */
function scriptIn(path: string, find: (path: string) => string | undefined): string | undefined {
  const [, part, name] = /^\/(game|worker)\/(.+\.js)$/.exec(path) ?? [];
  const file = name && find(name);
  if (!file) return undefined;
  const code = readFileSync(file, 'utf8');
  if (part === 'worker') return WORKER_HEAD + code;
  return `(function (require, module, exports) {${code}\n})(undefined, { exports: {} }, {});`;
}
