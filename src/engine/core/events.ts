import { log } from './log';

// Handlers are written against the arguments of their own event.
// biome-ignore lint/suspicious/noExplicitAny: see above
export type Handler = (...args: any[]) => unknown;

interface Listener {
  readonly handler: Handler;
  readonly target: object | undefined;
  readonly once: boolean;
  removed: boolean;
}

/** Listeners by event type. One handler with one target counts once. */
export class EventHub {
  /** Lists are replaced, never changed, so an emit can walk the one it began with. */
  private readonly lists = new Map<string | number, readonly Listener[]>();

  /** `owner` names the hub in error reports. */
  constructor(private readonly owner: { toString(): string } = 'event') {}

  on(type: string | number, handler: Handler, target?: object): void {
    this.add(type, handler, target, false);
  }

  once(type: string | number, handler: Handler, target?: object): void {
    this.add(type, handler, target, true);
  }

  /** Without a handler: all of the type. Without a target: the handler with any target. */
  off(type: string | number, handler?: Handler, target?: object): void {
    this.remove(
      type,
      (listener) => (!handler || listener.handler === handler) && (!target || listener.target === target),
    );
  }

  offTarget(target: object): void {
    for (const type of this.lists.keys()) this.remove(type, (listener) => listener.target === target);
  }

  /** Runs every listener present now that is not removed meanwhile. */
  emit(type: string | number, ...args: unknown[]): void {
    const list = this.lists.get(type);
    if (!list) return;
    for (const listener of list) {
      if (listener.removed) continue;
      if (listener.once) this.remove(type, (other) => other === listener);
      try {
        listener.handler.apply(listener.target, args);
      } catch (error) {
        log.report(`${this.owner}, handler of "${type}"`, error);
      }
    }
  }

  has(type: string | number): boolean {
    return this.lists.has(type);
  }

  private add(type: string | number, handler: Handler, target: object | undefined, once: boolean): void {
    const list = this.lists.get(type) ?? [];
    if (list.some((listener) => listener.handler === handler && listener.target === target)) return;
    this.lists.set(type, [...list, { handler, target, once, removed: false }]);
  }

  private remove(type: string | number, matches: (listener: Listener) => boolean): void {
    const list = this.lists.get(type);
    if (!list) return;
    const rest: Listener[] = [];
    for (const listener of list) {
      if (matches(listener)) listener.removed = true;
      else rest.push(listener);
    }
    if (rest.length === 0) this.lists.delete(type);
    else if (rest.length < list.length) this.lists.set(type, rest);
  }
}

/**
 * Process-wide channel of the game. The engine's own events: "show" and "hide" (the application), "focus" (the player
 * came to this page, which may have been in sight all the time), "touch" (a finger came down), "keydown" (key name),
 * "package" (files of a mini-game are on their way: percent), "resize" (the design resolution changed).
 */
export const system = new EventHub('system');
