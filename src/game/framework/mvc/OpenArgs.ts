import type { BaseView } from './BaseView';

/** What travels with one opening of a view; written as a chain of setters. */
export class OpenArgs {
  tab = 0;
  /** The page to show, for views that have pages. */
  select = 0;
  /** Runs when the view closes: 0 when the close was given something, else 1. */
  callback: ((result: number) => void) | null = null;
  onOpenCallback: ((view: BaseView) => void) | null = null;
  context: unknown = null;
  // biome-ignore lint/suspicious/noExplicitAny: each view says what it takes, and reads it under that type
  param: any = null;
  /** Seconds until the opening starts. */
  dailyTime = 0;
  /** The engine group of the view's root; fight scenes take 0. */
  nodeGroup = 1;
  /** Whether the player is told when loading takes long. */
  isNeedLoading = true;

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

  setParam(param: unknown): this {
    this.param = param;
    return this;
  }

  setDailyTime(seconds: number): this {
    this.dailyTime = seconds;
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

  reset(): void {
    this.tab = 0;
    this.select = 0;
    this.callback = null;
    this.context = null;
    this.param = null;
  }
}

export const openArgs = (): OpenArgs => new OpenArgs();
