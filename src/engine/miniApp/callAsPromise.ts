import type { AsyncCallbacks } from './api';

/**
 * Calls an asynchronous function of the platform and returns a promise of its result. `name` identifies the call in
 * error messages.
 */
export function callAsPromise<Options extends object, Result>(
  call: (options: Options & AsyncCallbacks<Result>) => void,
  options: Options,
  name: string,
): Promise<Result> {
  return new Promise((resolve, reject) =>
    call({
      ...options,
      success: resolve,
      fail: (error) => reject(new Error(`${name}: ${error?.errMsg ?? 'failed'}`)),
    }),
  );
}
