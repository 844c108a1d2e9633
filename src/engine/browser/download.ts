import { MissingFile } from '../core/host';

const SECONDS_OF_SILENCE = 10;
/** Not found, gone: a newer version of the game may have taken the file's place. */
const MISSING = [404, 410];

/** When anything last arrived, on any download: files wait in line on slow phones, and none of them is late then. */
let lastArrival = 0;

const arrived = (): void => {
  lastArrival = performance.now();
};

/** Reads a file as it comes. It is given up when nothing arrives any more, not because it takes long. */
export async function download<T>(url: string, read: (answer: Response) => Promise<T>): Promise<T> {
  const control = new AbortController();
  const begun = performance.now();
  let timer: ReturnType<typeof setTimeout>;
  const watch = () => {
    const silence = performance.now() - Math.max(begun, lastArrival);
    const rest = SECONDS_OF_SILENCE * 1000 - silence;
    if (rest > 0) timer = setTimeout(watch, Math.ceil(rest));
    else control.abort(new Error(`nothing came for ${SECONDS_OF_SILENCE} seconds`));
  };
  watch();
  try {
    const answer = await fetch(url, { signal: control.signal });
    arrived();
    if (MISSING.includes(answer.status)) throw new MissingFile(`${url}: there is no such file`);
    if (!answer.ok) throw new Error(`the server answered ${answer.status}`);
    return await read(new Response(answer.body?.pipeThrough(new Arrivals()), answer));
  } catch (cause) {
    if (cause instanceof MissingFile) throw cause;
    throw new Error(`${url}: ${(cause as Error).message}`, { cause });
  } finally {
    clearTimeout(timer!);
  }
}

/** Lets everything through and notes that it came. */
class Arrivals extends TransformStream<Uint8Array<ArrayBuffer>, Uint8Array<ArrayBuffer>> {
  constructor() {
    super({
      transform(part, output) {
        arrived();
        output.enqueue(part);
      },
    });
  }
}
