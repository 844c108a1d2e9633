import { log } from './log';

// Each event type has its own arguments, which only its handlers know.
// biome-ignore lint/suspicious/noExplicitAny: see above
export type EventCallback = (...args: any[]) => unknown;

interface Listener {
  readonly handler: EventCallback;
  readonly target: object | undefined;
  readonly once: boolean;
  isRemoved: boolean;
}

/** Calls listeners by event type. Adding the same handler with the same target twice has no effect. */
export class EventEmitter {
  /** Lists are replaced instead of modified, so that `emit` can safely iterate over them. */
  private readonly listenersByType = new Map<string | number, readonly Listener[]>();

  /** `owner` identifies the hub in error reports. */
  constructor(private readonly owner: { toString(): string } = 'event') {}

  on(type: string | number, handler: EventCallback, target?: object): void {
    this.add(type, handler, target, false);
  }

  once(type: string | number, handler: EventCallback, target?: object): void {
    this.add(type, handler, target, true);
  }

  /** Without a handler, removes all listeners of this type. Without a target, removes the handler for every target. */
  off(type: string | number, handler?: EventCallback, target?: object): void {
    this.remove(
      type,
      (listener) => (!handler || listener.handler === handler) && (!target || listener.target === target),
    );
  }

  offTarget(target: object): void {
    for (const type of this.listenersByType.keys())
      this.remove(type, (listener) => listener.target === target);
  }

  /** Calls all current listeners, except those that are removed while it runs. */
  emit(type: string | number, ...args: unknown[]): void {
    const list = this.listenersByType.get(type);
    if (!list) return;
    for (const listener of list) {
      if (listener.isRemoved) continue;
      if (listener.once) this.remove(type, (other) => other === listener);
      try {
        listener.handler.apply(listener.target, args);
      } catch (error) {
        log.report(`${this.owner}, handler of "${type}"`, error);
      }
    }
  }

  has(type: string | number): boolean {
    return this.listenersByType.has(type);
  }

  private add(
    type: string | number,
    handler: EventCallback,
    target: object | undefined,
    once: boolean,
  ): void {
    const list = this.listenersByType.get(type) ?? [];
    if (list.some((listener) => listener.handler === handler && listener.target === target)) return;
    this.listenersByType.set(type, [...list, { handler, target, once, isRemoved: false }]);
  }

  private remove(type: string | number, matches: (listener: Listener) => boolean): void {
    const list = this.listenersByType.get(type);
    if (!list) return;
    const rest: Listener[] = [];
    for (const listener of list) {
      if (matches(listener)) listener.isRemoved = true;
      else rest.push(listener);
    }
    if (rest.length === 0) this.listenersByType.delete(type);
    else if (rest.length < list.length) this.listenersByType.set(type, rest);
  }
}

/**
 * The game's global event channel. The engine itself sends "show" and "hide" (the player returns or leaves), "focus"
 * (the page gets the focus; it may have been visible before), "touch" (a finger touches the screen), "keydown" (with
 * the key's name), "package" (download progress of a mini-game in percent) and "resize" (the visible area has changed).
 */
export const system = new EventEmitter('system');
