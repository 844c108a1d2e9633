/** The engine's console output. Only `info` can be silenced. */
export const log = {
  silent: false,

  info(...args: unknown[]): void {
    if (!log.silent) console.log(...args);
  },

  warn(...args: unknown[]): void {
    console.warn(...args);
  },

  error(...args: unknown[]): void {
    console.error(...args);
  },

  /** Logs an error that was caught in a hook, handler or other callback. `context` says where it happened. */
  report(context: string, error: unknown): void {
    log.error(`${context}:`, error);
  },
};

/** Runs the action and reports errors instead of throwing them. */
export function runSafely(context: string, action: () => void): void {
  try {
    action();
  } catch (error) {
    log.report(context, error);
  }
}
