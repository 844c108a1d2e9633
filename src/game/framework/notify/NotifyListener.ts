import { log } from '#engine';
import { Log } from '#game/framework/Log';
import { ListenID } from '#game/ListenID';
import { NotifyID } from '#game/NotifyID';
import { type Callback, ListenerManager } from './ListenerManager';

/**
 * Maximum depth of nested events. Deeper events are dropped, because they come from modules that trigger each other
 * endlessly.
 */
const MAX_EVENT_DEPTH = 10;

const getEventName = (id: number): string => ListenID[id] ?? NotifyID[id] ?? String(id);

/** Stores the event listeners of the event bus. An event can have any number of listeners. */
export class NotifyListener {
  private readonly _managers = new Map<number, ListenerManager>();
  private readonly _callStacks: number[] = [];

  Register(id: number, callback: Callback, context: unknown, prior: number): void {
    if (!callback) {
      Log.error(`[NotifyListener].Register:${id} callback null`);
      return;
    }
    let manager = this._managers.get(id);
    if (!manager) {
      manager = new ListenerManager(id);
      this._managers.set(id, manager);
    } else if (manager.IsExistHandler(callback, context)) {
      Log.error(`[NotifyListener].Register:${getEventName(id)} callback repeat, skip `, context);
      return;
    }
    manager.RegisterHandler(callback, context, prior);
  }

  Unregister(id: number, callback: Callback, context: unknown): void {
    const manager = this._managers.get(id);
    if (!manager) {
      Log.warn(`[NotifyListener].Unregister can't find ListenerManager:${id} callback:`, callback);
    } else if (!manager.RemoveHandler(callback, context)) {
      Log.warn(`[NotifyListener].Unregister:${id} can't find callback:`, callback);
    } else if (manager.isEmpty) {
      this._managers.delete(id);
    }
  }

  Send(id: number, args: unknown[]): void {
    const manager = this._managers.get(id);
    if (!manager) return;
    if (this._callStacks.length >= MAX_EVENT_DEPTH) {
      const outerIds = this._callStacks.map((each) => `${each},`).join('');
      log.warn(`[NotifyListener].Send warning call stack:[${outerIds}] msg:${id}`);
      return;
    }
    this._callStacks.push(id);
    manager.Send(args);
    this._callStacks.pop();
  }

  IsExist(id: number): boolean {
    return this._managers.has(id);
  }
}
