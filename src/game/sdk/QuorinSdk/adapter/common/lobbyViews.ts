import { MVC } from '#game/framework/MVC';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { DeferredActions } from './DeferredActions';

/**
 * Returns a queue for actions that have to wait until the lobby first opens, such as opening the platform's views.
 * Otherwise, these views would cover a new player's first fight, which would go on behind them.
 */
export const createLobbyActionQueue = (): DeferredActions => new DeferredActions(ListenID.M20_CheckMenu);

/**
 * Adds a view to the queue unless it is already queued or open. The launch options and the first `onShow` event may
 * both request the same view.
 */
export function queueViewOnce<Path extends string>(path: Path, param: MVC.ViewParam<Path>): void {
  const isQueued = UIManager.queue.some(({ type }) => type === path);
  if (!isQueued && !UIManager.isOpenOrLoading(path)) {
    UIManager.OpenInQueue(path, MVC.openArgs().setParam(param));
  }
}
