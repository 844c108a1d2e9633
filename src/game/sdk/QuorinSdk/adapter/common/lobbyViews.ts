import { MVC } from '#game/framework/MVC';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { OneTimeEvent } from './OneTimeEvent';

/**
 * Creates a one-time event that postpones the views of a host until the lobby is shown. Otherwise, a new player's first
 * fight would continue behind them.
 */
export const createLobbyOpenedEvent = (): OneTimeEvent => new OneTimeEvent(ListenID.M20_CheckMenu);

/**
 * Adds a view to the queue unless it is already queued or open, because the start and the host's first event may both
 * request it.
 */
export function openInQueueOnce<Path extends string>(path: Path, param: MVC.ViewParam<Path>): void {
  const isQueued = UIManager.queue.some(({ type }) => type === path);
  if (!isQueued && !UIManager.isOpenOrLoading(path)) {
    UIManager.OpenInQueue(path, MVC.openArgs().setParam(param));
  }
}
