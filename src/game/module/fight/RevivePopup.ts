import { Button } from '#engine';
import { ButtonBase } from '#game/component/UI/ButtonBase';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';

/**
 * Base class for the views that offer to revive the hero. A rewarded ad revives the hero, and declining ends the fight.
 */
export class RevivePopup extends Pop {
  /** Longer than for other pop-ups, because a touch anywhere beside the buttons declines. */
  protected override steeringGraceSeconds = 1;

  /** Click handler that revives the hero. It is called after the player has watched the rewarded ad. */
  onClickRelive(): void {
    Notifier.send(ListenID.Fight_ReliveSuccess);
    this.close();
  }

  onClickGiveUp(): void {
    Notifier.send(ListenID.Fight_End);
    this.close();
  }

  override onOpen(): void {
    super.onOpen();
    this.setButtonsGray(true);
  }

  override onShowFinish(): void {
    super.onShowFinish();
    this.scheduleOnce(() => this.setButtonsGray(false), this.steeringGraceSeconds);
  }

  override onClickFrame(): void {
    // Players may tap the ad's close button twice. The second tap can arrive before the platform reports the end of the
    // ad.
    if (!Manager.AD?.isVideoIng) this.onClickGiveUp();
  }

  /** The buttons are grey as long as the view ignores touches. */
  private setButtonsGray(on: boolean): void {
    for (const type of [Button, ButtonBase])
      for (const { node } of this.node.getComponentsInChildren<Button | ButtonBase>(type))
        node.setGrayAllChild(on);
  }
}
