import { log } from './log';

// biome-ignore lint/suspicious/noExplicitAny: each event type has its own arguments
export type EventCallback = (...args: any[]) => unknown;

interface Listener {
  readonly handler: EventCallback;
  readonly target: object | undefined;
  readonly runsOnce: boolean;
  isRemoved: boolean;
}

/** Returns a bit for the event type. Several types share each bit. */
const getTypeBit = (type: string | number): number => (typeof type === 'number' ? 1 << type : 1);

/**
 * Calls listeners when an event of their type is emitted. Adding the same handler with the same target twice has no
 * effect.
 */
export class EventEmitter {
  /** The arrays are replaced instead of modified, so that `emit` can safely iterate over them. */
  private readonly listenersByType = new Map<string | number, readonly Listener[]>();
  /**
   * The bits of all types that have listeners. In fights, hundreds of objects emit events in each frame, and most of
   * them have no listeners. Checking a bit is faster than searching the map.
   */
  private listenedTypeBits = 0;

  /** `owner` identifies the emitter in error messages. */
  constructor(private readonly owner: { toString(): string } = 'event') {}

  on(type: string | number, handler: EventCallback, target?: object): void {
    this.add(type, handler, target, false);
  }

  once(type: string | number, handler: EventCallback, target?: object): void {
    this.add(type, handler, target, true);
  }

  /**
   * Removes a handler. Without a handler, all listeners of this type are removed. Without a target, the handler is
   * removed for all targets.
   */
  off(type: string | number, handler?: EventCallback, target?: object): void {
    this.remove(
      type,
      (listener) => (!handler || listener.handler === handler) && (!target || listener.target === target),
    );
  }

  removeListenersOf(target: object): void {
    for (const type of this.listenersByType.keys())
      this.remove(type, (listener) => listener.target === target);
  }

  /** Calls all listeners of this type, except those that are removed by an earlier listener. */
  emit(type: string | number, ...args: unknown[]): void {
    if ((this.listenedTypeBits & getTypeBit(type)) === 0) return;
    const list = this.listenersByType.get(type);
    if (!list) return;
    for (const listener of list) {
      if (listener.isRemoved) continue;
      if (listener.runsOnce) this.remove(type, (other) => other === listener);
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
    this.listenersByType.set(type, [...list, { handler, target, runsOnce: once, isRemoved: false }]);
    this.listenedTypeBits |= getTypeBit(type);
  }

  private remove(type: string | number, matches: (listener: Listener) => boolean): void {
    const list = this.listenersByType.get(type);
    if (!list) return;
    const rest: Listener[] = [];
    for (const listener of list) {
      if (matches(listener)) listener.isRemoved = true;
      else rest.push(listener);
    }
    if (rest.length === 0) {
      this.listenersByType.delete(type);
      this.listenedTypeBits = 0;
      for (const other of this.listenersByType.keys()) this.listenedTypeBits |= getTypeBit(other);
    } else if (rest.length < list.length) this.listenersByType.set(type, rest);
  }
}

/**
 * Global events. The engine emits these types:
 * - "show" and "hide" when the player returns to the game or leaves it
 * - "focus" when the game gets the focus, even if it was already visible
 * - "touch" when a finger touches the screen
 * - "keydown" with the name of the key
 * - "package" with the percentage of a download on a mini-app platform
 * - "resize" when the visible area has changed
 */
export const system = new EventEmitter('system');
