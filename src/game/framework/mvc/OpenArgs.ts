import type { BaseView } from './BaseView';

/** The views by the paths of their prefabs: each states itself in its own file. */
// biome-ignore lint/suspicious/noEmptyInterface: the views fill it
export interface Views {}

/** What the view of the path is opened with, as its class says. */
// biome-ignore lint/suspicious/noExplicitAny: nobody knows what a path is that no view states
export type ParamOf<Path extends string> = Views extends Record<Path, { param: infer Param }> ? Param : any;

/** What travels with one opening of a view; written as a chain of setters. */
// biome-ignore lint/suspicious/noExplicitAny: without a param it fits every view
export class OpenArgs<Param = any> {
  tab = 0;
  /** The page to show, for views that have pages. */
  select = 0;
  /** Runs when the view closes: 0 when the close was given something, else 1. */
  callback: ((result: number) => void) | null = null;
  onOpenCallback: ((view: BaseView) => void) | null = null;
  context: unknown = null;
  param: Param = null!;
  /** Seconds until the opening starts. */
  dailyTime = 0;
  /** The engine group of the view's root; fight scenes take 0. */
  nodeGroup = 1;
  /** Paths of what the view is never seen without. */
  needs: readonly string[] = [];
  /** Whether the player is told when loading takes long. */
  isNeedLoading = true;
  /** The player can't go on without it: what doesn't come is asked for again, and he is told for as long as it takes. */
  mustCome = false;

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

  setNeeds(paths: readonly string[]): this {
    this.needs = paths;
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

  setMustCome(on = true): this {
    this.mustCome = on;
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
