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
