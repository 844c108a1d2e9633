import { type AdResultCallback, VideoAdCode } from './BaseSdk';

const { COMPLETE, SHOW_SUCCESS } = VideoAdCode;

/**
 * Ensures that the callback of an ad receives SHOW_SUCCESS and the final result only once, even if the platform repeats
 * them. An ad that has failed may still appear, so further results are passed on until one of them is COMPLETE.
 */
export function withoutRepeatedResults(callback: AdResultCallback): AdResultCallback {
  let lastCode: VideoAdCode | undefined;
  return (code, message) => {
    const isEnded = lastCode !== undefined && lastCode !== SHOW_SUCCESS;
    if (lastCode === COMPLETE || code === lastCode) return;
    if (isEnded && code !== COMPLETE && code !== SHOW_SUCCESS) return;
    lastCode = code;
    callback(code, message);
  };
}

/** Wraps a success callback and a failure callback, so that only the first call of either has an effect. */
export function createOneTimeCallbacks<F extends unknown[]>(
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
