import '../polyfills';

/**
 * Adds global functions that some platforms lack. Libraries may need them immediately, so this file has to be imported
 * first.
 */
globalThis.queueMicrotask ??= (call) => void Promise.resolve().then(call);
