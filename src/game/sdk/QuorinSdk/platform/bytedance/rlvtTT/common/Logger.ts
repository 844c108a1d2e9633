/*
 * Passes messages to the engine's log if they reach the current level. All importers share one
 * instance, which logs nothing until `setLogLevel` replaces the default level 'none'.
 */
import { log } from '#engine';
import { DEFAULT_LOG_LEVEL } from './config';

/** Sorted from the most to the least detailed output. */
const LOG_LEVELS = ['verbose', 'info', 'warning', 'error', 'none'] as const;
type LogLevel = (typeof LOG_LEVELS)[number];

export const isLegalLogLevel = (level: string): level is LogLevel => LOG_LEVELS.includes(level as LogLevel);

/** Logs whether the reports were sent, but never their content. */
class AnalyticsLogger {
  private level: LogLevel = DEFAULT_LOG_LEVEL;

  setLogLevel(level: string): void {
    // An unknown level is ignored, so the previous one stays in force.
    if (isLegalLogLevel(level)) this.level = level;
  }

  info(...values: unknown[]): void {
    if (this.shouldLog('info')) log.info(...values);
  }

  warn(...values: unknown[]): void {
    if (this.shouldLog('warning')) log.warn(...values);
  }

  error(...values: unknown[]): void {
    if (this.shouldLog('error')) log.error(...values);
  }

  /**
   * At level 'warning' (index 2), 'info' (1) is dropped and 'error' (3) is logged.
   */
  private shouldLog(level: LogLevel): boolean {
    return LOG_LEVELS.indexOf(level) >= LOG_LEVELS.indexOf(this.level);
  }
}

export const Logger = new AnalyticsLogger();
