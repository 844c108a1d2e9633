import type { BaseView } from './BaseView';

/**
 * Maps the prefab path of each view to the view's class. Each view adds itself in its own file by declaration merging.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the views add its members
export interface Views {}

/** Type of the parameter with which the view at `Path` is opened. */
// biome-ignore lint/suspicious/noExplicitAny: the parameter is unknown if the path isn't listed in `Views`
export type ViewParam<Path extends string> = Views extends Record<Path, { param: infer Param }> ? Param : any;

/** The arguments for opening a view. All setters can be chained. */
// biome-ignore lint/suspicious/noExplicitAny: arguments that have no parameter can open any view
export class OpenArgs<Param = any> {
  tab = 0;
  /** The page to display, for views with several pages. */
  select = 0;
  /** Called when the view closes. Receives 0 if `close` was called with an argument, otherwise 1. */
  callback: ((result: number) => void) | null = null;
  onOpenCallback: ((view: BaseView) => void) | null = null;
  context: unknown = null;
  param: Param = null!;
  /** Seconds before the view opens. */
  dailyTime = 0;
  /** Group of the view's root node, which determines the camera that draws it. Fight scenes use 0. */
  nodeGroup = 1;
  /** Paths of assets that are preloaded before the view appears. */
  preloadPaths: readonly string[] = [];
  /** If set, the view doesn't appear before this promise has settled. */
  waitFor: Promise<void> | null = null;
  /** Whether to inform the player when loading takes long or has failed. */
  isNeedLoading = true;
  /**
   * Whether the player can't continue without the view. In this case, loading is retried until it succeeds, and the
   * loading indicator is displayed in the meantime.
   */
  shouldRetryUntilLoaded = false;
  /** Whether the player has opened the view by tapping something. `UIManager` sets this value. */
  isOpenedByTap = false;

  setTab(tab: number): this {
    this.tab = tab;
    return this;
  }

  setSelect(select: number): this {
    this.select = select;
    return this;
  }

  setCallback(callback: OpenArgs['callback']): this {
    this.callback = callback;
    return this;
  }

  setOpenCallback(callback: OpenArgs['onOpenCallback']): this {
    this.onOpenCallback = callback;
    return this;
  }

  setContext(context: unknown): this {
    this.context = context;
    return this;
  }

  setParam<T>(param: T): OpenArgs<T> {
    const args = this as unknown as OpenArgs<T>;
    args.param = param;
    return args;
  }

  setDailyTime(seconds: number): this {
    this.dailyTime = seconds;
    return this;
  }

  setPreloadPaths(paths: readonly string[]): this {
    this.preloadPaths = paths;
    return this;
  }

  setWaitFor(promise: Promise<void>): this {
    this.waitFor = promise;
    return this;
  }

  setNodeGroup(group: number): this {
    this.nodeGroup = group;
    return this;
  }

  setIsNeedLoading(on: boolean): this {
    this.isNeedLoading = on;
    return this;
  }

  setRetryUntilLoaded(on = true): this {
    this.shouldRetryUntilLoaded = on;
    return this;
  }

  reset(): void {
    this.tab = 0;
    this.select = 0;
    this.callback = null;
    this.context = null;
    this.param = null!;
  }
}

export const openArgs = (): OpenArgs => new OpenArgs();
