import { ListenerManager } from '#game/framework/notify/ListenerManager';
import { ListenID } from '#game/ListenID';
import { NotifyID } from '#game/NotifyID';

/** The latest list of listeners for each event id, recorded since this file was imported. */
const listenerManagersByEventId = new Map<number, ListenerManager>();
const { RegisterHandler } = ListenerManager.prototype;
ListenerManager.prototype.RegisterHandler = function (...args) {
  listenerManagersByEventId.set(this.listenId, this);
  RegisterHandler.apply(this, args);
};

/**
 * Returns the number of listeners by event id. The numbers must not increase when something is opened and closed again.
 */
export const countListeners = (): Record<string, number> =>
  Object.fromEntries(
    [...listenerManagersByEventId].map(([id, { handlers }]) => [
      ListenID[id] ?? NotifyID[id] ?? id,
      handlers.length,
    ]),
  );
