/** The engine's console. Plain lines can be silenced; warnings and errors always show. */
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

  /** A hook, handler, timer or tween call failed; the frame goes on. */
  report(where: string, error: unknown): void {
    log.error(`${where}:`, error);
  },
};

/** Whatever goes wrong in the action is reported, and the caller goes on. */
export function guard(where: string, action: () => void): void {
  try {
    action();
  } catch (error) {
    log.report(where, error);
  }
}
