import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';

/**
 * Base class of the views that start a challenge. They close when any fight begins, because the player may also
 * continue a stored run instead of the challenge.
 */
export class ChallengePopup extends Pop {
  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Game_Load, this.onFightStarted, this);
    // A new day resets all challenges.
    Notifier.changeListener(on, ListenID.Task_UpdateNextDayView, this.setInfo, this);
  }

  private onFightStarted(): void {
    this.close();
  }
}
