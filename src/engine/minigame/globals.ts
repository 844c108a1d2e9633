import '../newerFunctions';

/** What hosts may lack, and libraries ask for at any time. Comes before all else. */
globalThis.queueMicrotask ??= (call) => void Promise.resolve().then(call);
