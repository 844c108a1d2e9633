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

  /** Reports an error in a hook, handler, timer or tween callback. The frame continues. */
  report(context: string, error: unknown): void {
    log.error(`${context}:`, error);
  },
};

/** Runs the action. Errors are reported instead of thrown. */
export function runSafely(context: string, action: () => void): void {
  try {
    action();
  } catch (error) {
    log.report(context, error);
  }
}
