import { log } from '#engine';

/** Any function. `Notifier` checks the argument types of each event. */
export type Callback = (...args: never[]) => unknown;

export interface ListenerHandler {
  callback: Callback;
  context: unknown;
  prior: number;
  removed: boolean;
}

/**
 * The listeners of one event. Listeners with a higher priority run first. If priorities are equal, the latest listener
 * runs first.
 */
export class ListenerManager {
  /** The list is replaced instead of modified, so that listeners can be added and removed while `Send` is running. */
  handlers: readonly ListenerHandler[] = [];

  constructor(readonly listenId: number) {}

  RegisterHandler(callback: Callback, context: unknown, prior: number): void {
    const handler = { callback, context, prior, removed: false };
    const index = this.handlers.findIndex((other) => other.prior <= prior);
    this.handlers = this.handlers.toSpliced(index < 0 ? this.handlers.length : index, 0, handler);
  }

  IsExistHandler(callback: Callback, context: unknown): boolean {
    return this.find(callback, context) >= 0;
  }

  RemoveHandler(callback: Callback, context: unknown): boolean {
    const index = this.find(callback, context);
    if (index < 0) return false;
    this.handlers[index].removed = true;
    this.handlers = this.handlers.toSpliced(index, 1);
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

  private find(callback: Callback, context: unknown): number {
    return this.handlers.findIndex((handler) => handler.callback === callback && handler.context === context);
  }
}
