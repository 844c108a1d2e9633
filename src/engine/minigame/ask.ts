import type { Answers } from './api';

/** A call of the host that answers later. */
export function ask<Options extends object, Answer>(
  call: (options: Options & Answers<Answer>) => void,
  options: Options,
  what: string,
): Promise<Answer> {
  return new Promise((success, failed) =>
    call({
      ...options,
      success,
      fail: (error) => failed(new Error(`${what}: ${error?.errMsg ?? 'failed'}`)),
    }),
  );
}
