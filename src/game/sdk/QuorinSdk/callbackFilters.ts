import { type AdResult, VideoAdCode } from './BaseSdk';

const { COMPLETE, SHOW_SUCCESS } = VideoAdCode;

/**
 * Passes on SHOW_SUCCESS and the final result of an ad only once, however often the host reports them. An ad that was
 * given up may still appear, so further results are passed on until one of them is COMPLETE.
 */
export function filterRepeatedResults(callback: AdResult): AdResult {
  let lastCode: VideoAdCode | undefined;
  return (code, message) => {
    const isEnded = lastCode !== undefined && lastCode !== SHOW_SUCCESS;
    if (lastCode === COMPLETE || code === lastCode) return;
    if (isEnded && code !== COMPLETE && code !== SHOW_SUCCESS) return;
    lastCode = code;
    callback(code, message);
  };
}

/** Wraps a success and a failure callback. Only the first call of either of them has an effect. */
export function onlyFirstCall<F extends unknown[]>(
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
