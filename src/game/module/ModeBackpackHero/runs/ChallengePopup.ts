import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';

/**
 * Base class of the views in which the player starts a challenge. They close when any fight begins. This may also be a
 * stored run that the player continues instead of the challenge.
 */
export class ChallengePopup extends Pop {
  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Game_Load, this.onFightStarted, this);
  }

  private onFightStarted(): void {
    this.close();
  }
}
