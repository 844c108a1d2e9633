import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Game } from '#game/module/fight/Game';

export class BottomBarModel extends MVC.BaseModel {
  static readonly instance = new BottomBarModel();

  /** Starts a mode if the mode is unlocked. Only lobby buttons that no longer exist used this method. */
  startGame(mode: Game.Mode): void {
    const { mouth, data, isUnlock } = Game.getMouth(mode);
    if (isUnlock) Notifier.send(mouth, mode, data);
  }
}
