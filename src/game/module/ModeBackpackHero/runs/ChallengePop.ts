import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';

/** A screen that leads to a challenge. It leaves when a fight begins, also when a stored run goes on instead. */
export class ChallengePop extends Pop {
  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Game_Load, this.leave, this);
  }

  private leave(): void {
    this.close();
  }
}
