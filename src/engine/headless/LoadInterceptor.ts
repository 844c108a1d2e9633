import { assets } from '../assets/assets';
import { assetLoadHooks } from '../assets/Bundle';

interface LoadHold {
  /** Resolves when matching loads may continue, and rejects if they have to fail. */
  readonly whenReleased: Promise<void>;
  readonly path: string | RegExp;
}

interface HeldLoads {
  release(): void;
  fail(message: string): void;
}

/** Lets tests delay or reorder the loading of certain paths, or make it fail. */
export class LoadInterceptor {
  private readonly loadHolds = new Set<LoadHold>();

  constructor() {
    assetLoadHooks.beforeLoad = (path) => {
      for (const hold of this.loadHolds) if (matchesPath(hold.path, path)) return hold.whenReleased;
      return null;
    };
  }

  /**
   * Makes matching loads wait until `release` or `fail` is called. After `fail`, later loads of these paths also fail,
   * until `release` is called. Assets that are already in memory have to be loaded again.
   */
  hold(path: string | RegExp): HeldLoads {
    for (const assetPath of assets.resources.getAssetPaths())
      if (matchesPath(path, assetPath)) assets.resources.release(assetPath);
    return this.holdUnlessLoaded(path);
  }

  /** Does the same as `hold`, but assets that are already in memory stay available. */
  holdUnlessLoaded(path: string | RegExp): HeldLoads {
    let release!: () => void;
    let fail!: (error: Error) => void;
    const whenReleased = new Promise<void>((resolve, reject) => {
      release = resolve;
      fail = reject;
    });
    // Avoid an unhandled rejection if no load is waiting for the promise yet.
    whenReleased.catch(() => {});
    const hold = { path, whenReleased };
    this.loadHolds.add(hold);
    return {
      release: () => {
        this.loadHolds.delete(hold);
        release();
      },
      fail: (message) => fail(new Error(message)),
    };
  }
}

function matchesPath(pattern: string | RegExp, path: string): boolean {
  return typeof pattern === 'string' ? pattern === path : pattern.test(path);
}
