import type { FileKind } from '../core/host';
import { type Answers, mini } from './api';
import { http } from './network';
import { readPicture } from './pictures';

/** A subpackage's files lie in a folder of its name. */
const IN_PACKAGE = /\/(pack-[^/]+)\//;
const packages = new Map<string, Promise<void>>();

/** A call of the host that answers later. */
export function ask<Options extends object, Answer>(
  call: (options: Options & Answers<Answer>) => void,
  options: Options,
  what: string,
): Promise<Answer> {
  return new Promise((success, failed) =>
    call({
      ...options,
      success,
      fail: (error) => failed(new Error(`${what}: ${error?.errMsg ?? 'failed'}`)),
    }),
  );
}

/** A file of the game. One of a subpackage is there only once the host has brought that. */
export async function readFile(path: string, kind: FileKind): Promise<unknown> {
  const name = IN_PACKAGE.exec(path)?.[1];
  if (name) await openPackage(name);
  if (kind === 'image') return readPicture(path);
  if (kind === 'audio') return { path };
  const text = await readText(path);
  return kind === 'json' ? JSON.parse(text) : text;
}

export async function readRemote(url: string, kind: FileKind): Promise<unknown> {
  if (kind === 'image') return readPicture(url);
  if (kind === 'audio') return { path: url };
  const { status, text } = await http({ url });
  if (status >= 400) throw new Error(`${url}: the server answered ${status}`);
  return kind === 'json' ? JSON.parse(text) : text;
}

async function readText(filePath: string): Promise<string> {
  const files = mini.getFileSystemManager();
  const options = { filePath, encoding: 'utf8' as const };
  const { data } = await ask<typeof options, { data: unknown }>(
    (all) => files.readFile(all),
    options,
    filePath,
  );
  return data as string;
}

/** A file of the game, or from elsewhere. */
export async function readBytes(path: string): Promise<ArrayBuffer> {
  if (path.includes('://')) {
    const { bytes } = await http({ url: path, isBinary: true });
    if (bytes) return bytes;
    throw new Error(`${path}: no recording came`);
  }
  const files = mini.getFileSystemManager();
  const options = { filePath: path };
  const { data } = await ask<typeof options, { data: unknown }>((all) => files.readFile(all), options, path);
  return data as ArrayBuffer;
}

/** A failed one is asked for again the next time. */
function openPackage(name: string): Promise<void> {
  const known = packages.get(name);
  if (known || !mini.loadSubpackage) return known ?? Promise.resolve();
  const opening = ask((options) => mini.loadSubpackage!(options), { name }, `package ${name}`).then(() => {});
  packages.set(name, opening);
  opening.catch(() => packages.delete(name));
  return opening;
}
