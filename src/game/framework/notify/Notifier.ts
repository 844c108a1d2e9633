import type { CallHandlers, CallID } from '#game/CallID';
import type { ListenArgs, ListenID } from '#game/ListenID';
import type { NotifyArgs, NotifyID } from '#game/NotifyID';
import { NotifyCaller } from './NotifyCaller';
import { NotifyListener } from './NotifyListener';

/** Listeners with a higher priority run earlier. Any other integer is a valid priority, too. */
export const PriorLowest = -200;
export const PriorLow = -100;
export const PriorMiddle = 0;
export const PriorHigh = 100;
export const PriorHighest = 200;

export type EventID = ListenID | NotifyID;
type EventArgs<ID extends EventID> = ID extends keyof ListenArgs
  ? ListenArgs[ID]
  : ID extends keyof NotifyArgs
    ? NotifyArgs[ID]
    : [];
export type Listener<ID extends EventID> = (...args: EventArgs<ID>) => unknown;
type CallHandler<ID extends CallID> = ID extends keyof CallHandlers ? CallHandlers[ID] : () => undefined;

const listeners = new NotifyListener();
const requestHandlers = new NotifyCaller();

/**
 * The event bus that connects all modules. `send` notifies all listeners of an event before it returns. `call` sends a
 * request to the one module that handles it.
 */
export class Notifier {
  static addListener<ID extends EventID>(
    id: ID,
    callback: Listener<ID>,
    context?: unknown,
    prior = PriorMiddle,
  ): void {
    listeners.Register(id, callback, context, prior);
  }

  static removeListener<ID extends EventID>(id: ID, callback: Listener<ID>, context?: unknown): void {
    listeners.Unregister(id, callback, context);
  }

  /**
   * Adds a listener, or removes it if `on` is false. This allows an object to add and remove all its listeners with the
   * same method.
   */
  static changeListener<ID extends EventID>(
    on: boolean,
    id: ID,
    callback: Listener<ID>,
    context?: unknown,
    prior = PriorMiddle,
  ): void {
    if (on) listeners.Register(id, callback, context, prior);
    else listeners.Unregister(id, callback, context);
  }

  static send<ID extends EventID>(id: ID, ...args: EventArgs<ID>): void {
    listeners.Send(id, args);
  }

  static isExist(id: EventID): boolean {
    return listeners.IsExist(id);
  }

  static addCall<ID extends CallID>(id: ID, callback: CallHandler<ID>, context?: unknown): boolean {
    return requestHandlers.Register(id, callback, context);
  }

  static removeCall<ID extends CallID>(id: ID, callback: CallHandler<ID>, context?: unknown): boolean {
    return requestHandlers.Unregister(id, callback, context);
  }

  static changeCall<ID extends CallID>(
    on: boolean,
    id: ID,
    callback: CallHandler<ID>,
    context?: unknown,
  ): void {
    if (on) requestHandlers.Register(id, callback, context);
    else requestHandlers.Unregister(id, callback, context);
  }

  /**
   * Sends a request and returns the result. Returns undefined if there is no handler, for example because the platform
   * doesn't support the request.
   */
  static call<ID extends CallID>(
    id: ID,
    ...args: Parameters<CallHandler<ID>>
  ): ReturnType<CallHandler<ID>> | undefined {
    return requestHandlers.Call(id, args) as ReturnType<CallHandler<ID>> | undefined;
  }
}
