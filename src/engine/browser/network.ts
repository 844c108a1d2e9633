import { ImageSource } from 'pixi.js';
import {
  type FileType,
  HTTP_TIMEOUT_MS,
  type HttpRequest,
  type HttpResponse,
  MissingFileError,
} from '../core/platform';
import { download } from './download';
import { decodeAudioFile } from './soundDevice';

/** Sends a request. The promise only rejects if there is no response. An error status counts as a response. */
export async function sendRequest(request: HttpRequest): Promise<HttpResponse> {
  const { url, method = 'GET', headers, body, timeoutMs = HTTP_TIMEOUT_MS, returnsBytes } = request;
  // `AbortSignal.timeout` would be shorter, but doesn't exist on older phones.
  const abortController = new AbortController();
  const timer = setTimeout(() => abortController.abort(), timeoutMs);
  try {
    const response = await fetch(url, { method, headers, body, signal: abortController.signal });
    const { status, ok } = response;
    if (returnsBytes && ok) return { status, text: '', bytes: await response.arrayBuffer() };
    return { status, text: await response.text() };
  } finally {
    clearTimeout(timer);
  }
}

/** Milliseconds after which a server that doesn't respond is considered unavailable. */
const ONLINE_CHECK_TIMEOUT_MS = 5000;

/**
 * Whether the game's server can be reached. The URL is different each time, so that the response can't come from the
 * browser's cache. A server error counts as being offline.
 */
export function checkIfOnline(): Promise<boolean> {
  const request = sendRequest({ url: `?${Date.now()}`, timeoutMs: ONLINE_CHECK_TIMEOUT_MS });
  return request.then(
    ({ status }) => status < 500,
    () => false,
  );
}

const responseReaders: Record<FileType, (response: Response) => Promise<unknown>> = {
  text: (response) => response.text(),
  json: (response) => response.json(),
  image: async (response) => {
    const resource = await createImageBitmap(await response.blob(), { premultiplyAlpha: 'premultiply' });
    return new ImageSource({
      resource,
      alphaMode: 'premultiplied-alpha',
      autoGenerateMipmaps: true,
    });
  },
  audio: async (response) => decodeAudioFile(await response.arrayBuffer()),
};

export function fetchFile(url: string, type: FileType): Promise<unknown> {
  return download(url, responseReaders[type]);
}

/**
 * Downloads one of the game's own files. An HTML page counts as a missing file, because some servers return a page
 * instead of an error.
 */
export function fetchGameFile(url: string, type: FileType): Promise<unknown> {
  return download(url, async (response) => {
    if (response.headers.get('content-type')?.startsWith('text/html'))
      throw new MissingFileError(`${url}: the server returned a web page instead`);
    return responseReaders[type](response);
  });
}
