import { loadGate } from '../assets/Bundle';

interface Hold {
  /** What this hold decided for the loads that match it. */
  readonly decision: Promise<void>;
  readonly path: string | RegExp;
}

/** Delays, reorders and fails loads by path. */
export class LoadHolds {
  private readonly holds = new Set<Hold>();

  constructor() {
    loadGate.wait = (path) => {
      for (const hold of this.holds) if (matches(hold.path, path)) return hold.decision;
      return null;
    };
  }

  /** Matching loads wait for `release` or `fail`. A path that failed goes on failing until it is released. */
  hold(path: string | RegExp): { release(): void; fail(message: string): void } {
    let release!: () => void;
    let fail!: (error: Error) => void;
    const decision = new Promise<void>((resolve, reject) => {
      release = resolve;
      fail = reject;
    });
    // It may be decided before anything waits for it.
    decision.catch(() => {});
    const hold = { path, decision };
    this.holds.add(hold);
    return {
      release: () => {
        this.holds.delete(hold);
        release();
      },
      fail: (message) => fail(new Error(message)),
    };
  }
}

function matches(pattern: string | RegExp, path: string): boolean {
  return typeof pattern === 'string' ? pattern === path : pattern.test(path);
}
