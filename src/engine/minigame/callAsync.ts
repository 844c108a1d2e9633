import type { AsyncCallbacks } from './api';

/** Calls an asynchronous function of the host and returns a promise of its answer. */
export function callAsync<Options extends object, Answer>(
  call: (options: Options & AsyncCallbacks<Answer>) => void,
  options: Options,
  name: string,
): Promise<Answer> {
  return new Promise((resolve, reject) =>
    call({
      ...options,
      success: resolve,
      fail: (error) => reject(new Error(`${name}: ${error?.errMsg ?? 'failed'}`)),
    }),
  );
}
