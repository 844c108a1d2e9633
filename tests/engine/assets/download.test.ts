import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { download } from '#engine/browser/download';
import { fetchOwn, isOnline } from '#engine/browser/files';
import { MissingFile } from '#engine/core/host';

// It only draws, which nobody does here.
vi.mock('pixi.js', () => ({ ImageSource: class {} }));

/** A server that sends a part whenever a test says so. */
let lines: Record<string, ReadableStreamDefaultController<Uint8Array>>;

let now = 0;

beforeEach(() => {
  lines = {};
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  vi.stubGlobal('performance', { now: () => now });
  vi.stubGlobal('fetch', async (url: string, { signal }: { signal: AbortSignal }) => {
    const body = new ReadableStream<Uint8Array>({
      start(line) {
        lines[url] = line;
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
  return { result, send: (text: string) => lines[url].enqueue(new TextEncoder().encode(text)) };
};

it('waits as long as anything arrives, also on another download', async () => {
  const [waiting, busy] = [start('waiting'), start('busy')];
  for (let i = 0; i < 5; i++) {
    await pass(8);
    busy.send('x');
  }
  lines.busy.close();
  await pass(8);
  waiting.send('late');
  lines.waiting.close();
  expect([await busy.result, await waiting.result]).toEqual(['xxxxx', 'late']);
});

it('gives up a file of which nothing more comes', async () => {
  const half = start('half');
  await pass(9);
  half.send('{"a":');
  await pass(11);
  expect(await half.result).toBe('half: nothing came for 10 seconds');
});

it('gives up servers that say nothing, each in its own time', async () => {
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
])('knows by the answer %i whether asking again is of use', async (status, isMissing) => {
  vi.stubGlobal('fetch', async () => new Response('', { status }));
  const error = await download('file', (answer) => answer.text()).catch((reason) => reason);
  expect([error instanceof Error, error instanceof MissingFile]).toEqual([true, isMissing]);
});

it('takes a page for no file of the game: servers that have it no more answer with one', async () => {
  const headers = { 'content-type': 'text/html; charset=utf-8' };
  vi.stubGlobal('fetch', async () => new Response('<!doctype html>', { headers }));
  await expect(fetchOwn('table.txt', 'text')).rejects.toBeInstanceOf(MissingFile);
});

it.each([
  ['a server that answers', 200, true],
  ['one that is down and says so', 502, false],
])('%s: is there a network?', async (_what, status, expected) => {
  vi.stubGlobal('fetch', async () => new Response('', { status }));
  expect(await isOnline()).toBe(expected);
});
