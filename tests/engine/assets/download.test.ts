/*
 * Checks how downloads time out, fail and report missing files, against a replaced fetch and a
 * simulated clock. The default fetch answers at once with an open body and stores its controller
 * under the URL, through which a test sends text or closes the body. simulateSeconds moves the
 * clock and the fake timers together, and startDownload turns a failure into its message, so that
 * a test can await either outcome. Tests that need a different server replace fetch again.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { download } from '#engine/browser/download';
import { checkIfOnline, fetchGameFile } from '#engine/browser/network';
import { MissingFileError } from '#engine/core/platform';

// PixiJS is only needed for drawing, which this test doesn't do.
vi.mock('pixi.js', () => ({ ImageSource: class {} }));

/** The open response bodies by URL, so that tests can send their content in parts. */
let responseBodies: Record<string, ReadableStreamDefaultController<Uint8Array>>;

/**
 * Keeps its value from one test to the next, so the simulated clock doesn't run backwards.
 */
let now = 0;

beforeEach(() => {
  responseBodies = {};
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  vi.stubGlobal('performance', { now: () => now });
  vi.stubGlobal('fetch', async (url: string, { signal }: { signal: AbortSignal }) => {
    const body = new ReadableStream<Uint8Array>({
      start(controller) {
        responseBodies[url] = controller;
        // The stubbed fetch has no other link to the signal, so without this an abort would leave
        // the body open.
        signal.addEventListener('abort', () => controller.error(signal.reason));
      },
    });
    return new Response(body);
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

async function simulateSeconds(seconds: number): Promise<void> {
  for (let second = 0; second < seconds; second++) {
    // The clock moves first, so a timer that fires in this second doesn't read a time before its
    // due time.
    now += 1000;
    await vi.advanceTimersByTimeAsync(1000);
  }
}

const startDownload = (url: string) => {
  const result = download(url, (response) => response.text()).catch((error: Error) => error.message);
  return { result, send: (text: string) => responseBodies[url].enqueue(new TextEncoder().encode(text)) };
};

it('keeps waiting as long as any download receives data', async () => {
  const [waiting, busy] = [startDownload('waiting'), startDownload('busy')];
  // "waiting" gets nothing for 48 seconds, but the gap between data from either download is at
  // most 8.
  for (let i = 0; i < 5; i++) {
    await simulateSeconds(8);
    busy.send('x');
  }
  responseBodies.busy.close();
  await simulateSeconds(8);
  waiting.send('late');
  responseBodies.waiting.close();
  expect([await busy.result, await waiting.result]).toEqual(['xxxxx', 'late']);
});

it('aborts a download that stops receiving data', async () => {
  const unfinished = startDownload('half');
  await simulateSeconds(9);
  unfinished.send('{"a":');
  // Data arrived at second 9, so the ten seconds are over at 19, before this wait ends at 20.
  await simulateSeconds(11);
  expect(await unfinished.result).toBe('half: no data arrived for 10 seconds');
});

it('aborts each request ten seconds after its own start if the server never responds', async () => {
  vi.stubGlobal('fetch', (_url: string, { signal }: { signal: AbortSignal }) => {
    return new Promise((_, reject) => signal.addEventListener('abort', () => reject(signal.reason)));
  });
  const endedDownloads: string[] = [];
  for (const name of ['first', 'second']) {
    void startDownload(name).result.then(() => endedDownloads.push(name));
    await simulateSeconds(6);
  }
  // This is second 12. "first" began at 0 and "second" at 6, so "second" has four seconds left.
  expect(endedDownloads).toEqual(['first']);
  await simulateSeconds(4);
  expect(endedDownloads).toEqual(['first', 'second']);
});

it.each([
  [404, true],
  [503, false],
])('a response with status %i throws a MissingFileError: %s', async (status, isMissing) => {
  vi.stubGlobal('fetch', async () => new Response('', { status }));
  const error = await download('file', (response) => response.text()).catch((reason) => reason);
  expect([error instanceof Error, error instanceof MissingFileError]).toEqual([true, isMissing]);
});

it('treats an HTML page as a missing file, because some servers respond with one', async () => {
  const headers = { 'content-type': 'text/html; charset=utf-8' };
  // The status defaults to 200, so it can't reveal that the file is missing.
  vi.stubGlobal('fetch', async () => new Response('<!doctype html>', { headers }));
  await expect(fetchGameFile('table.txt', 'text')).rejects.toBeInstanceOf(MissingFileError);
});

it.each([
  ['a server that responds', 200, true],
  ['a server that reports its own failure', 502, false],
])('with %s (status %i), isOnline returns %s', async (_what, status, expected) => {
  vi.stubGlobal('fetch', async () => new Response('', { status }));
  expect(await checkIfOnline()).toBe(expected);
});
