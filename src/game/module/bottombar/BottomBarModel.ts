import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Game } from '#game/module/fight/Game';

export class BottomBarModel extends MVC.BaseModel {
  static readonly instance = new BottomBarModel();

<<<<<<< HEAD
  /** Starts a mode if it is unlocked. Only the former lobby uses this. */
=======
  /** Starts a mode if the mode is unlocked. Only lobby buttons that no longer exist used this method. */
>>>>>>> 974dbe13 (Reword comments that readers had to read twice)
  startGame(mode: Game.Mode): void {
    const { mouth, data, isUnlock } = Game.getMouth(mode);
    if (isUnlock) Notifier.send(mouth, mode, data);
  }
}
