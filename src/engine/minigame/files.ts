import { system } from '../core/events';
import type { HttpAnswer, HttpRequest } from '../core/host';
import { type Answers, mini } from './api';
import { ask } from './ask';
import { http } from './network';

const isRemote = (path: string): boolean => path.includes('://');
const packages = new Map<string, Promise<unknown>>();
/** Their names, in the order in which a new player needs them. Their files lie in folders of these names. */
declare const PACKAGES: string[];
/** Seconds until the next one is fetched ahead of need. */
const AHEAD = 20;

/** A file of a subpackage is there only once the host has brought that. */
export async function bring(path: string): Promise<void> {
  const name = isRemote(path) ? undefined : PACKAGES.find((each) => path.includes(`/${each}/`));
  if (name) await bringPackage(name);
}

/** One that failed is asked for again the next time. */
function bringPackage(name: string): Promise<unknown> {
  const known = packages.get(name);
  if (known || !mini.loadSubpackage) return known ?? Promise.resolve();
  const load = (options: { name: string } & Answers) => {
    const coming = mini.loadSubpackage!(options);
    coming?.onProgressUpdate?.(({ progress }) => progress > 0 && system.emit('package', progress));
  };
  const coming = ask(load, { name }, `package ${name}`);
  packages.set(name, coming);
  const next = PACKAGES[PACKAGES.indexOf(name) + 1];
  const goOn = () => next && setTimeout(() => bringPackage(next).catch(() => {}), AHEAD * 1000);
  coming.then(goOn, () => packages.delete(name));
  return coming;
}

/** From the game's own files, or from elsewhere. */
export async function readText(path: string): Promise<string> {
  if (!isRemote(path)) return (await read(path, 'utf8')) as string;
  return (await download({ url: path })).text;
}

export async function readBytes(path: string): Promise<ArrayBuffer> {
  if (!isRemote(path)) return (await read(path)) as ArrayBuffer;
  return (await download({ url: path, isBinary: true })).bytes!;
}

async function download(request: HttpRequest): Promise<HttpAnswer> {
  const answer = await http(request);
  if (answer.status >= 400) throw new Error(`${request.url}: the server answered ${answer.status}`);
  return answer;
}

async function read(filePath: string, encoding?: 'utf8'): Promise<unknown> {
  await bring(filePath);
  const files = mini.getFileSystemManager();
  const options = { filePath, ...(encoding && { encoding }) };
  const { data } = await ask<typeof options, { data: unknown }>(
    (all) => files.readFile(all),
    options,
    filePath,
  );
  return data;
}
