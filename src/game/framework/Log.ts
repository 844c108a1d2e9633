/** The framework's own logger. It is silent unless it is enabled for debugging. */
class FrameworkLog {
  private _enableLog = false;
  private readonly _log = console;

  setLogEnable(on: boolean): void {
    this._enableLog = on;
  }

  log(...args: unknown[]): void {
    this.write('log', '[Log]:', args);
  }

  debug(...args: unknown[]): void {
    this.write('debug', '[Debug]:', args);
  }

  warn(...args: unknown[]): void {
    this.write('warn', '[Warn]:', args);
  }

  error(...args: unknown[]): void {
    this.write('error', '[Error]:', args);
  }

  time(...args: unknown[]): void {
    this.write('log', '[TimeStart]:', args);
  }

  timeEnd(...args: unknown[]): void {
    this.write('log', '[TimeEnd]:', args);
  }

  private write(level: 'log' | 'debug' | 'warn' | 'error', prefix: string, args: unknown[]): void {
    if (this._enableLog) this._log[level](prefix, ...args);
  }
}

export const Log = new FrameworkLog();
