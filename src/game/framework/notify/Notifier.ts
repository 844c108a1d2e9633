import type { CallAnswerers, CallID } from '#game/CallID';
import type { ListenArgs, ListenID } from '#game/ListenID';
import type { NotifyArgs, NotifyID } from '#game/NotifyID';
import { NotifyCaller } from './NotifyCaller';
import { NotifyListener } from './NotifyListener';

/** Higher runs earlier; any other whole number will do too. */
export const PriorLowest = -200;
export const PriorLow = -100;
export const PriorMiddle = 0;
export const PriorHigh = 100;
export const PriorHighest = 200;

export type EventID = ListenID | NotifyID;
export type EventArgs<ID extends EventID> = ID extends keyof ListenArgs
  ? ListenArgs[ID]
  : ID extends keyof NotifyArgs
    ? NotifyArgs[ID]
    : [];
export type Listener<ID extends EventID> = (...args: EventArgs<ID>) => unknown;
export type Answerer<ID extends CallID> = ID extends keyof CallAnswerers
  ? CallAnswerers[ID]
  : () => undefined;

const listeners = new NotifyListener();
const answerers = new NotifyCaller();

/**
 * The bus between all modules. A broadcast runs every listener before it returns, from the highest priority to the
 * lowest and, of equals, the one registered last first; a request asks the one module that answers it.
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

  /** Lets one method of an owner register everything with true and take it back with false. */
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

  static addCall<ID extends CallID>(id: ID, callback: Answerer<ID>, context?: unknown): boolean {
    return answerers.Register(id, callback, context);
  }

  static removeCall<ID extends CallID>(id: ID, callback: Answerer<ID>, context?: unknown): boolean {
    return answerers.Unregister(id, callback, context);
  }

  static changeCall<ID extends CallID>(on: boolean, id: ID, callback: Answerer<ID>, context?: unknown): void {
    if (on) answerers.Register(id, callback, context);
    else answerers.Unregister(id, callback, context);
  }

  /** Nothing when nobody answers, as on builds whose platform knows no answer. */
  static call<ID extends CallID>(
    id: ID,
    ...args: Parameters<Answerer<ID>>
  ): ReturnType<Answerer<ID>> | undefined {
    return answerers.Call(id, args) as ReturnType<Answerer<ID>> | undefined;
  }
}
