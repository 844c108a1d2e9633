/*
 * Replaces `log.error` while a test runs and judges the recorded lines when it ends. The
 * constructor installs the replacement, patterns may be registered before or after the matching
 * error, and `end` compares both lists. `log` is shared, so `end` has to run to bring back the
 * previous function.
 */
import { log } from '../core/log';

/**
 * Collects logged errors. At the end of a test, unexpected errors make the test fail, and so do expected errors that
 * are missing.
 */
export class ErrorCollector {
  private readonly expectedErrorPatterns: (string | RegExp)[] = [];
  private readonly allowedErrorPatterns: (string | RegExp)[] = [];
  private readonly loggedErrors: string[] = [];
  /**
   * Field initializers run before the constructor body, so this still holds the function from
   * before the replacement.
   */
  private readonly originalLogError = log.error;

  constructor() {
    log.error = (...args) => {
      this.loggedErrors.push(args.map(formatArgument).join(' '));
    };
  }

  expectError(pattern: string | RegExp): void {
    this.expectedErrorPatterns.push(pattern);
  }

  allowError(pattern: string | RegExp): void {
    this.allowedErrorPatterns.push(pattern);
  }

  end(): void {
    // Restored first, because the checks below may throw.
    log.error = this.originalLogError;
    const acceptedErrorPatterns = [...this.expectedErrorPatterns, ...this.allowedErrorPatterns];
    const unexpected = this.loggedErrors.filter(
      (line) => !acceptedErrorPatterns.some((pattern) => matchesLine(pattern, line)),
    );
    // Only expected patterns must occur; allowed ones may stay unmatched. One line can satisfy
    // several patterns.
    const missing = this.expectedErrorPatterns.filter(
      (pattern) => !this.loggedErrors.some((line) => matchesLine(pattern, line)),
    );
    if (unexpected.length > 0) throw new Error(`Logged errors:\n${unexpected.join('\n')}`);
    if (missing.length > 0)
      throw new Error(
        `Expected errors that were not logged, perhaps because tests were skipped: ${missing.join(', ')}`,
      );
  }
}

function formatArgument(part: unknown): string {
  return part instanceof Error ? (part.stack ?? part.message) : String(part);
}

function matchesLine(pattern: string | RegExp, line: string): boolean {
  return typeof pattern === 'string' ? line.includes(pattern) : pattern.test(line);
}
