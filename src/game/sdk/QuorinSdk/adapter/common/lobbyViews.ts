import { MVC } from '#game/framework/MVC';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Milestone } from './Milestone';

/** What hosts put before the player waits for the lobby: a new player's first fight would go on behind it. */
export const untilLobby = (): Milestone => new Milestone(ListenID.M20_CheckMenu);

/** The start and the host's first word may both ask for the same view. */
export function openInQueueOnce<Path extends string>(path: Path, param: MVC.ParamOf<Path>): void {
  const isQueued = UIManager.queue.some(({ type }) => type === path);
  if (!isQueued && !UIManager.isAsked(path)) {
    UIManager.OpenInQueue(path, MVC.openArgs().setParam(param));
  }
}
