import { ImageSource } from 'pixi.js';
import { type FileKind, type HttpAnswer, type HttpRequest, MissingFile, PATIENCE_MS } from '../core/host';
import { download } from './download';
import { decodeRecording } from './soundBuffers';

/** Fails only when nothing came back: an error status is an answer too. */
export async function http(request: HttpRequest): Promise<HttpAnswer> {
  const { url, method = 'GET', headers, body, timeout = PATIENCE_MS, isBinary } = request;
  // Not `AbortSignal.timeout`, which older phones lack.
  const control = new AbortController();
  const timer = setTimeout(() => control.abort(), timeout);
  try {
    const answer = await fetch(url, { method, headers, body, signal: control.signal });
    const { status, ok } = answer;
    if (isBinary && ok) return { status, text: '', bytes: await answer.arrayBuffer() };
    return { status, text: await answer.text() };
  } finally {
    clearTimeout(timer);
  }
}

/** Milliseconds in which a server answers that is there. */
const ANSWERS_MS = 5000;

/** Asks for the page itself, under an address that no browser has stored. A server that is down may say so. */
export function isOnline(): Promise<boolean> {
  const question = http({ url: `?${Date.now()}`, timeout: ANSWERS_MS });
  return question.then(
    ({ status }) => status < 500,
    () => false,
  );
}

const readers: Record<FileKind, (answer: Response) => Promise<unknown>> = {
  text: (answer) => answer.text(),
  json: (answer) => answer.json(),
  image: async (answer) => {
    const resource = await createImageBitmap(await answer.blob(), { premultiplyAlpha: 'premultiply' });
    return new ImageSource({
      resource,
      alphaMode: 'premultiplied-alpha',
      autoGenerateMipmaps: true,
    });
  },
  audio: async (answer) => decodeRecording(await answer.arrayBuffer()),
};

export function fetchFile(url: string, kind: FileKind): Promise<unknown> {
  return download(url, readers[kind]);
}

/** One of the game's own files. None is a page: some servers answer with one for whatever they don't have. */
export function fetchOwn(url: string, kind: FileKind): Promise<unknown> {
  return download(url, async (answer) => {
    if (answer.headers.get('content-type')?.startsWith('text/html'))
      throw new MissingFile(`${url}: a page came in its place`);
    return readers[kind](answer);
  });
}
