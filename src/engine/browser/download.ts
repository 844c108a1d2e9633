import { MissingFileError } from '../core/platform';

const MAX_SECONDS_WITHOUT_DATA = 10;
/** The HTTP status codes "not found" and "gone". The file may have been removed by a newer version of the game. */
const MISSING_FILE_STATUSES = [404, 410];

/**
 * The time at which any download last received data. Slow phones load files one after another, so no download has
 * stalled as long as one of them receives data.
 */
let lastDataArrivalTime = 0;

const recordDataArrival = (): void => {
  lastDataArrivalTime = performance.now();
};

/** Downloads a file. A slow download continues as long as data arrives. Otherwise, it is cancelled. */
export async function download<T>(url: string, read: (response: Response) => Promise<T>): Promise<T> {
  const abortController = new AbortController();
  const startTime = performance.now();
  let timer: ReturnType<typeof setTimeout>;
  const checkForStall = () => {
    const idleMs = performance.now() - Math.max(startTime, lastDataArrivalTime);
    const remainingMs = MAX_SECONDS_WITHOUT_DATA * 1000 - idleMs;
    if (remainingMs > 0) timer = setTimeout(checkForStall, Math.ceil(remainingMs));
    else abortController.abort(new Error(`no data arrived for ${MAX_SECONDS_WITHOUT_DATA} seconds`));
  };
  checkForStall();
  try {
    const response = await fetch(url, { signal: abortController.signal });
    recordDataArrival();
    if (MISSING_FILE_STATUSES.includes(response.status)) throw new MissingFileError(`${url}: file not found`);
    if (!response.ok) throw new Error(`the server returned status ${response.status}`);
    return await read(new Response(response.body?.pipeThrough(new DataArrivalRecorder()), response));
  } catch (cause) {
    if (cause instanceof MissingFileError) throw cause;
    throw new Error(`${url}: ${(cause as Error).message}`, { cause });
  } finally {
    clearTimeout(timer!);
  }
}

/** Passes on all data and records the time at which it arrived. */
class DataArrivalRecorder extends TransformStream<Uint8Array<ArrayBuffer>, Uint8Array<ArrayBuffer>> {
  constructor() {
    super({
      transform(chunk, output) {
        recordDataArrival();
        output.enqueue(chunk);
      },
    });
  }
}
