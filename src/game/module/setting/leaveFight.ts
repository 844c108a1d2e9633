import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';

/** Ends the fight without a result, and removes all views that are waiting to open. */
export function leaveFight(): void {
  UIManager.cleanQueue();
  UIManager.cleanDelayView();
  Notifier.send(ListenID.Fight_ClickBackHome);
  Game.mgr?.sendEvent('returnHome');
  Notifier.send(ListenID.ResetView);
  Notifier.send(ListenID.Fight_BackToMain);
}
