import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';

/**
 * Base class of the views from which a challenge is started. They close when any fight begins, even if a stored run is
 * continued instead of the challenge.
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
