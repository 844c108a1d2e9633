import '../polyfills';

/**
 * Adds global functions that some hosts lack. Libraries may need them at any time, so this has to be imported first.
 */
globalThis.queueMicrotask ??= (call) => void Promise.resolve().then(call);
