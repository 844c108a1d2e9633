import { ListenerManager } from '#game/framework/notify/ListenerManager';
import { ListenID } from '#game/ListenID';
import { NotifyID } from '#game/NotifyID';

/** The latest list of each id on the bus, since this file was imported. */
const lists = new Map<number, ListenerManager>();
const { RegisterHandler } = ListenerManager.prototype;
ListenerManager.prototype.RegisterHandler = function (...args) {
  lists.set(this.listenId, this);
  RegisterHandler.apply(this, args);
};

/** How many listeners each id has: what was opened and closed must leave none behind. */
export const countListeners = (): Record<string, number> =>
  Object.fromEntries(
    [...lists].map(([id, { handlers }]) => [ListenID[id] ?? NotifyID[id] ?? id, handlers.length]),
  );
