import { log } from '#engine';

/** Any function: the facade checks by id what it is called with. */
export type Callback = (...args: never[]) => unknown;

/** One registered listener. */
export interface ListenerHandler {
  callback: Callback;
  context: unknown;
  prior: number;
  removed: boolean;
}

/** The listeners of one broadcast id, in running order: highest priority first, and of equals the latest first. */
export class ListenerManager {
  /** Never changed in place, so that a running send walks the list as it was. */
  handlers: readonly ListenerHandler[] = [];

  constructor(readonly listenId: number) {}

  RegisterHandler(callback: Callback, context: unknown, prior: number): void {
    const handler = { callback, context, prior, removed: false };
    const place = this.handlers.findIndex((other) => other.prior <= prior);
    this.handlers = this.handlers.toSpliced(place < 0 ? this.handlers.length : place, 0, handler);
  }

  IsExistHandler(callback: Callback, context: unknown): boolean {
    return this.find(callback, context) >= 0;
  }

  RemoveHandler(callback: Callback, context: unknown): boolean {
    const place = this.find(callback, context);
    if (place < 0) return false;
    this.handlers[place].removed = true;
    this.handlers = this.handlers.toSpliced(place, 1);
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
