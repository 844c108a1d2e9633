import { log } from '#engine';
import { DEFAULT_LOG_LEVEL } from './config';

/** From the most to the least that is written. */
const LEVELS = ['verbose', 'info', 'warning', 'error', 'none'] as const;
export type LogLevel = (typeof LEVELS)[number];

export const isLegalLogLevel = (level: string): level is LogLevel => LEVELS.includes(level as LogLevel);

/** What the reports have to say on the console: never what they carry. */
class ReportLogger {
  private level: LogLevel = DEFAULT_LOG_LEVEL;

  setLogLevel(level: string): void {
    if (isLegalLogLevel(level)) this.level = level;
  }

  info(...values: unknown[]): void {
    if (this.writes('info')) log.info(...values);
  }

  warn(...values: unknown[]): void {
    if (this.writes('warning')) log.warn(...values);
  }

  error(...values: unknown[]): void {
    if (this.writes('error')) log.error(...values);
  }

  private writes(level: LogLevel): boolean {
    return LEVELS.indexOf(level) >= LEVELS.indexOf(this.level);
  }
}

export const Logger = new ReportLogger();
