import { type AdResult, VideoAdCode } from './BaseSdk';

const { COMPLETE, SHOW_SUCCESS } = VideoAdCode;

/**
 * Lets through one "now showing" and one end, however often the host reports. A video that was given up may still come:
 * then both are told anew, until one has paid.
 */
export function oneResult(callback: AdResult): AdResult {
  let last: VideoAdCode | undefined;
  return (code, message) => {
    const isEnded = last !== undefined && last !== SHOW_SUCCESS;
    if (last === COMPLETE || code === last) return;
    if (isEnded && code !== COMPLETE && code !== SHOW_SUCCESS) return;
    last = code;
    callback(code, message);
  };
}

/** Of a success and a failure callback only the first one called runs, and once. */
export function oneAnswer<F extends unknown[]>(
  onSuccess?: () => void,
  onFail?: (...reason: F) => void,
): [onSuccess: () => void, onFail: (...reason: F) => void] {
  let isDone = false;
  const once =
    <A extends unknown[]>(callback?: (...args: A) => void) =>
    (...args: A) => {
      if (isDone) return;
      isDone = true;
      callback?.(...args);
    };
  return [once(onSuccess), once(onFail)];
}
