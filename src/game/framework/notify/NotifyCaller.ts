import { CallID } from '#game/CallID';
import { Log } from '#game/framework/Log';
import type { Callback } from './ListenerManager';

/** Stores the request handlers of the event bus. Each request has at most one handler. */
export class NotifyCaller {
  private readonly _calls = new Map<CallID, { func: Callback; context: unknown }>();

  Register(id: CallID, func: Callback, context: unknown): boolean {
    if (!func) {
      Log.error(`[NotifyCaller].Register:${id} callback null`);
      return false;
    }
    const existing = this._calls.get(id);
    if (existing) {
      Log.error(`[NotifyCaller].Register:${id} register repeat `, existing, func);
      return false;
    }
    this._calls.set(id, { func, context });
    return true;
  }

  Unregister(id: CallID, func: Callback, context: unknown): boolean {
    const existing = this._calls.get(id);
    if (existing?.func !== func || existing.context !== context) {
      Log.warn(`[NotifyCaller].Unregister can't find: ${CallID[id]} callback `, existing);
      return false;
    }
    return this._calls.delete(id);
  }

  Call(id: CallID, args: unknown[]): unknown {
    const handler = this._calls.get(id);
    if (handler) return handler.func.apply(handler.context, args as never[]);
    Log.error(`[NotifyCaller].Call can't find: ${CallID[id]}`);
    return undefined;
  }
}
