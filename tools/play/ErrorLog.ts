/**
 * Collects the errors of all fights. Prints each different error once, with the command-line options that repeat its
 * fight.
 */
export class ErrorLog {
  private readonly replayOptionsByError = new Map<string, string>();

  get size(): number {
    return this.replayOptionsByError.size;
  }

  add(errors: readonly string[], replayOptions: string): void {
    for (const error of errors) {
      if (!this.replayOptionsByError.has(error)) this.replayOptionsByError.set(error, replayOptions);
    }
  }

  print(): void {
    for (const [error, replayOptions] of this.replayOptionsByError)
      console.log(`\n${replayOptions}\n${error}`);
  }
}
