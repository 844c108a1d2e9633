import { Button } from '#engine';
import { VideoButton } from '#game/component/UI/rewardButtons';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';

/**
 * Seconds until the buttons can be tapped. The delay prevents accidental taps, because the player was still steering a
 * moment ago.
 */
const BUTTON_ENABLE_DELAY_SECONDS = 1;

/**
 * Base class for the views that offer to revive the hero. A rewarded ad revives the hero, and declining ends the fight.
 */
export class RevivePopup extends Pop {
  private areButtonsEnabled = false;

  /** Click handler that revives the hero. It is called after the player has watched the rewarded ad. */
  onClickRelive(): void {
    Notifier.send(ListenID.Fight_ReliveSuccess);
    this.close();
  }

  onClickGiveUp(): void {
    if (!this.areButtonsEnabled) return;
    Notifier.send(ListenID.Fight_End);
    this.close();
  }

  override onOpen(): void {
    super.onOpen();
    this.setButtonsEnabled(false);
  }

  override onShowFinish(): void {
    super.onShowFinish();
    this.ignoreTouches(BUTTON_ENABLE_DELAY_SECONDS);
    this.scheduleOnce(() => this.setButtonsEnabled(true), BUTTON_ENABLE_DELAY_SECONDS);
  }

  override onClickFrame(): void {
    this.onClickGiveUp();
  }

  /** Enables or disables the buttons. Disabled buttons are grey. */
  private setButtonsEnabled(on: boolean): void {
    this.areButtonsEnabled = on;
    for (const button of this.node.getComponentsInChildren(Button)) button.interactable = on;
    for (const button of this.node.getComponentsInChildren(VideoButton)) {
      button.setCanClick(on);
      button.node.setGrayAllChild(!on);
    }
  }
}
