import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';

/** Stands in for the lobby until there is one: what would lead there leads into the player's next chapter. */
export class NextChapter {
  constructor() {
    Notifier.addListener(ListenID.BottomBar_OpenView, this.play);
    Notifier.addListener(ListenID.Fight_BackToMain, () => Time.delay(1, this.play));
  }

  private play(): void {
    const id = Manager.leveMgr.CurChallengeLv;
    Notifier.send(ListenID.Game_Load, Game.Mode.CHAINS, MVC.openArgs().setParam({ id }));
  }
}
