import { log } from '#engine';

/** Any function. `Notifier` checks the argument types of each event. */
export type Callback = (...args: never[]) => unknown;

export interface ListenerHandler {
  callback: Callback;
  context: unknown;
  prior: number;
  /** Number of handlers that were registered before this one. */
  index: number;
  removed: boolean;
}

/**
 * The listeners of one event. Listeners with a higher priority run first. If priorities are equal, the latest listener
 * runs first.
 */
export class ListenerManager {
  /**
   * The handlers of each context. In a fight, hundreds of bullets listen to the same event, so searching all handlers
   * whenever a bullet appears or disappears would take too long.
   */
  private readonly handlersByContext = new Map<unknown, ListenerHandler[]>();
  /**
   * All handlers in calling order, or null if a handler was added or removed. The list is replaced instead of modified,
   * so that this can happen while `Send` is running.
   */
  private sortedHandlers: readonly ListenerHandler[] | null = null;
  private registeredCount = 0;

  constructor(readonly listenId: number) {}

  get handlers(): readonly ListenerHandler[] {
    this.sortedHandlers ??= [...this.handlersByContext.values()]
      .flat()
      .sort((a, b) => b.prior - a.prior || b.index - a.index);
    return this.sortedHandlers;
  }

  get isEmpty(): boolean {
    return this.handlersByContext.size === 0;
  }

  RegisterHandler(callback: Callback, context: unknown, prior: number): void {
    const handler = { callback, context, prior, index: this.registeredCount++, removed: false };
    const handlers = this.handlersByContext.get(context);
    if (handlers) handlers.push(handler);
    else this.handlersByContext.set(context, [handler]);
    this.sortedHandlers = null;
  }

  IsExistHandler(callback: Callback, context: unknown): boolean {
    return this.handlersByContext.get(context)?.some((handler) => handler.callback === callback) ?? false;
  }

  RemoveHandler(callback: Callback, context: unknown): boolean {
    const handlers = this.handlersByContext.get(context) ?? [];
    const index = handlers.findIndex((handler) => handler.callback === callback);
    if (index < 0) return false;
    handlers[index].removed = true;
    handlers.splice(index, 1);
    if (handlers.length === 0) this.handlersByContext.delete(context);
    this.sortedHandlers = null;
    return true;
  }

  Send(args: unknown[]): void {
    for (const handler of this.handlers) {
      if (handler.removed) continue;
      try {
        handler.callback.apply(handler.context, args as never[]);
      } catch (error) {
        log.report(`Notifier ${this.listenId} ${handler.callback.name}`, error);
      }
    }
  }
}
