import { type AdResult, VideoAdCode } from './BaseSdk';

/** Lets through one "now showing" and then one final code, however often the host reports. */
export function oneResult(callback: AdResult): AdResult {
  let isShown = false;
  let isDone = false;
  return (code, message) => {
    const isShowing = code === VideoAdCode.SHOW_SUCCESS;
    if (isDone || (isShowing && isShown)) return;
    if (isShowing) isShown = true;
    else isDone = true;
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
