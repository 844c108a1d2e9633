/*
 * Swaps `log.error` for a recorder on construction, then has `end` restore it and compare the
 * recorded lines with the expected patterns. Nothing is checked before `end`, so the order of
 * `expect` calls and errors doesn't matter.
 */
import { log } from '../core/log';

/** Collects logged errors, so that a test fails for those it did not expect. */
export class ErrorWatch {
  private readonly expected: (string | RegExp)[] = [];
  private readonly logged: string[] = [];
  private readonly print = log.error;

  constructor() {
    log.error = (...args) => {
      this.logged.push(args.map(describe).join(' '));
    };
  }

  expect(match: string | RegExp): void {
    this.expected.push(match);
  }

  end(): void {
    log.error = this.print;
    const surprises = this.logged.filter((line) => !this.expected.some((match) => fits(match, line)));
    const missing = this.expected.filter((match) => !this.logged.some((line) => fits(match, line)));
    // Surprises are thrown first, so missing errors are only reported if every logged line matched
    // a pattern.
    if (surprises.length > 0) throw new Error(`Logged errors:\n${surprises.join('\n')}`);
    if (missing.length > 0) throw new Error(`Expected errors that never came: ${missing.join(', ')}`);
  }
}

function describe(part: unknown): string {
  return part instanceof Error ? (part.stack ?? part.message) : String(part);
}

function fits(match: string | RegExp, line: string): boolean {
  return typeof match === 'string' ? line.includes(match) : match.test(line);
}
