import { system } from '../core/events';
import type { HttpRequest, HttpResponse } from '../core/platform';
import { type AsyncCallbacks, miniAppApi } from './api';
import { callAsPromise } from './callAsPromise';
import { sendRequest } from './network';

const isRemotePath = (path: string): boolean => path.includes('://');
const packageLoadPromises = new Map<string, Promise<unknown>>();
/**
 * The names of the subpackages, in the order in which a new player needs them. The files of a subpackage are in a
 * folder with the same name.
 */
declare const PACKAGES: string[];
/** Seconds between loading a subpackage and preloading the next one. */
const PACKAGE_PRELOAD_DELAY_SECONDS = 20;

/** Loads the subpackage that contains a file, if there is one. The file can't be read before that. */
export async function loadPackageContaining(path: string): Promise<void> {
  const name = isRemotePath(path) ? undefined : PACKAGES.find((each) => path.includes(`/${each}/`));
  if (name) await loadPackage(name);
}

/** Loads a subpackage. If this fails, the next call tries again. */
function loadPackage(name: string): Promise<unknown> {
  const existing = packageLoadPromises.get(name);
  if (existing || !miniAppApi.loadSubpackage) return existing ?? Promise.resolve();
  const load = (options: { name: string } & AsyncCallbacks) => {
    const loading = miniAppApi.loadSubpackage!(options);
    loading?.onProgressUpdate?.(({ progress }) => progress > 0 && system.emit('package', progress));
  };
  const task = callAsPromise(load, { name }, `package ${name}`);
  packageLoadPromises.set(name, task);
  const next = PACKAGES[PACKAGES.indexOf(name) + 1];
  const preloadNext = () =>
    next && setTimeout(() => loadPackage(next).catch(() => {}), PACKAGE_PRELOAD_DELAY_SECONDS * 1000);
  task.then(preloadNext, () => packageLoadPromises.delete(name));
  return task;
}

/** Reads a text from the game's own files or from a URL. */
export async function readText(path: string): Promise<string> {
  if (!isRemotePath(path)) return (await readLocalFile(path, 'utf8')) as string;
  return (await download({ url: path })).text;
}

export async function readBytes(path: string): Promise<ArrayBuffer> {
  if (!isRemotePath(path)) return (await readLocalFile(path)) as ArrayBuffer;
  return (await download({ url: path, returnsBytes: true })).bytes!;
}

async function download(request: HttpRequest): Promise<HttpResponse> {
  const response = await sendRequest(request);
  if (response.status >= 400)
    throw new Error(`${request.url}: the server returned status ${response.status}`);
  return response;
}

async function readLocalFile(filePath: string, encoding?: 'utf8'): Promise<string | ArrayBuffer> {
  await loadPackageContaining(filePath);
  const files = miniAppApi.getFileSystemManager();
  const options = { filePath, ...(encoding && { encoding }) };
  const { data } = await callAsPromise(files.readFile.bind(files), options, filePath);
  return data;
}
