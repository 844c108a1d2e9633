import { log } from './log';

// biome-ignore lint/suspicious/noExplicitAny: each event type has its own arguments
export type EventCallback = (...args: any[]) => unknown;

interface Listener {
  readonly type: string | number;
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
  /** The list is replaced instead of modified, so that `emit` can safely iterate over it. */
  private listeners: readonly Listener[] = [];
  /**
   * The bits of all types that have listeners. In each frame of a fight, hundreds of objects emit an event that only a
   * few of them listen to. Checking a bit is faster than reading their listeners.
   */
  private listenedTypeBits = 0;

  /** `owner` identifies the emitter in error messages. */
  constructor(private readonly owner: { toString(): string } = 'event') {}

  on(type: string | number, handler: EventCallback, target?: object): void {
    this.add({ type, handler, target, runsOnce: false, isRemoved: false });
  }

  once(type: string | number, handler: EventCallback, target?: object): void {
    this.add({ type, handler, target, runsOnce: true, isRemoved: false });
  }

  /**
   * Removes a handler. Without a handler, all listeners of this type are removed. Without a target, the handler is
   * removed for all targets.
   */
  off(type: string | number, handler?: EventCallback, target?: object): void {
    this.remove(
      (listener) =>
        listener.type === type &&
        (!handler || listener.handler === handler) &&
        (!target || listener.target === target),
    );
  }

  /** Adds the handler if `on` is true, otherwise removes it. */
  changeListener(on: boolean, type: string | number, handler: EventCallback, target?: object): void {
    if (on) this.on(type, handler, target);
    else this.off(type, handler, target);
  }

  removeListenersOf(target: object): void {
    this.remove((listener) => listener.target === target);
  }

  /** Calls all listeners of this type, except those that are removed by an earlier listener. */
  emit(type: string | number, ...args: unknown[]): void {
    if ((this.listenedTypeBits & getTypeBit(type)) === 0) return;
    for (const listener of this.listeners) {
      if (listener.type !== type || listener.isRemoved) continue;
      if (listener.runsOnce) this.remove((other) => other === listener);
      try {
        listener.handler.apply(listener.target, args);
      } catch (error) {
        log.report(`${this.owner}, handler of "${type}"`, error);
      }
    }
  }

  has(type: string | number): boolean {
    return this.listeners.some((listener) => listener.type === type);
  }

  private add(added: Listener): void {
    const isKnown = this.listeners.some(
      ({ type, handler, target }) =>
        type === added.type && handler === added.handler && target === added.target,
    );
    if (!isKnown) this.setListeners([...this.listeners, added]);
  }

  private remove(matches: (listener: Listener) => boolean): void {
    const remaining: Listener[] = [];
    for (const listener of this.listeners) {
      if (matches(listener)) listener.isRemoved = true;
      else remaining.push(listener);
    }
    this.setListeners(remaining);
  }

  private setListeners(listeners: readonly Listener[]): void {
    this.listeners = listeners;
    this.listenedTypeBits = 0;
    for (const { type } of listeners) this.listenedTypeBits |= getTypeBit(type);
  }
}

/**
 * Global events. The engine emits these types:
 * - "show" and "hide" when the player returns to the game or leaves it
 * - "focus" when the game gets the focus, even if it was already visible
 * - "blur" when it loses the focus, even if it is still visible. Only browsers emit this event.
 * - "touch" when a finger touches the screen
 * - "keydown" with the name of the key
 * - "package" with the percentage of a download on a mini-app platform
 * - "resize" when the visible area has changed
 */
export const system = new EventEmitter('system');
