import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';

/**
 * Base class of the views that lead to a challenge. They close when a fight begins, even if it is a stored run that
 * continues instead of the challenge.
 */
export class ChallengePop extends Pop {
  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Game_Load, this.onFightStarted, this);
  }

  private onFightStarted(): void {
    this.close();
  }
}
