import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { download } from '#engine/browser/download';
import { fetchGameFile, isOnline } from '#engine/browser/network';
import { MissingFileError } from '#engine/core/host';

// PixiJS is only needed for drawing, which this test doesn't do.
vi.mock('pixi.js', () => ({ ImageSource: class {} }));

/** The open response bodies by URL, so that tests can send their content in parts. */
let responses: Record<string, ReadableStreamDefaultController<Uint8Array>>;

let now = 0;

beforeEach(() => {
  responses = {};
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  vi.stubGlobal('performance', { now: () => now });
  vi.stubGlobal('fetch', async (url: string, { signal }: { signal: AbortSignal }) => {
    const body = new ReadableStream<Uint8Array>({
      start(line) {
        responses[url] = line;
        signal.addEventListener('abort', () => line.error(signal.reason));
      },
    });
    return new Response(body);
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

async function pass(seconds: number): Promise<void> {
  for (let second = 0; second < seconds; second++) {
    now += 1000;
    await vi.advanceTimersByTimeAsync(1000);
  }
}

const start = (url: string) => {
  const result = download(url, (answer) => answer.text()).catch((error: Error) => error.message);
  return { result, send: (text: string) => responses[url].enqueue(new TextEncoder().encode(text)) };
};

it('keeps waiting as long as any download receives data', async () => {
  const [waiting, busy] = [start('waiting'), start('busy')];
  for (let i = 0; i < 5; i++) {
    await pass(8);
    busy.send('x');
  }
  responses.busy.close();
  await pass(8);
  waiting.send('late');
  responses.waiting.close();
  expect([await busy.result, await waiting.result]).toEqual(['xxxxx', 'late']);
});

it('aborts a download that stops receiving data', async () => {
  const half = start('half');
  await pass(9);
  half.send('{"a":');
  await pass(11);
  expect(await half.result).toBe('half: no data arrived for 10 seconds');
});

it('aborts each request ten seconds after its own start if the server never responds', async () => {
  vi.stubGlobal('fetch', (_url: string, { signal }: { signal: AbortSignal }) => {
    return new Promise((_, reject) => signal.addEventListener('abort', () => reject(signal.reason)));
  });
  const ended: string[] = [];
  for (const name of ['first', 'second']) {
    void start(name).result.then(() => ended.push(name));
    await pass(6);
  }
  expect(ended).toEqual(['first']);
  await pass(4);
  expect(ended).toEqual(['first', 'second']);
});

it.each([
  [404, true],
  [503, false],
])('a response with status %i throws a MissingFileError: %s', async (status, isMissing) => {
  vi.stubGlobal('fetch', async () => new Response('', { status }));
  const error = await download('file', (answer) => answer.text()).catch((reason) => reason);
  expect([error instanceof Error, error instanceof MissingFileError]).toEqual([true, isMissing]);
});

it('treats an HTML page as a missing file, because some servers respond with one', async () => {
  const headers = { 'content-type': 'text/html; charset=utf-8' };
  vi.stubGlobal('fetch', async () => new Response('<!doctype html>', { headers }));
  await expect(fetchGameFile('table.txt', 'text')).rejects.toBeInstanceOf(MissingFileError);
});

it.each([
  ['a server that responds', 200, true],
  ['a server that reports its own failure', 502, false],
])('with %s (status %i), isOnline returns %s', async (_what, status, expected) => {
  vi.stubGlobal('fetch', async () => new Response('', { status }));
  expect(await isOnline()).toBe(expected);
});
