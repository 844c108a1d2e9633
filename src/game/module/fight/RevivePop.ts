import { Button } from '#engine';
import { VideoButton } from '#game/component/UI/VideoButton';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';

/** Seconds until the player can answer: a moment ago his thumb was steering there. */
const FIRST_ANSWER = 1;

/** Base of the offers to a fallen hero: a video brings him back, and whoever declines ends the fight. */
export class RevivePop extends Pop {
  private isRead = false;

  /** Click handler: it runs when the video was watched. */
  onClickRelive(): void {
    Notifier.send(ListenID.Fight_ReliveSuccess);
    this.close();
  }

  onClickGiveUp(): void {
    if (!this.isRead) return;
    Notifier.send(ListenID.Fight_End);
    this.close();
  }

  override onOpen(): void {
    super.onOpen();
    this.letAnswer(false);
  }

  override onShowFinish(): void {
    super.onShowFinish();
    this.scheduleOnce(() => this.letAnswer(true), FIRST_ANSWER);
  }

  override onClickFrame(): void {
    this.onClickGiveUp();
  }

  /** Buttons that don't answer yet are grey. */
  private letAnswer(on: boolean): void {
    this.isRead = on;
    for (const button of this.node.getComponentsInChildren(Button)) button.interactable = on;
    for (const button of this.node.getComponentsInChildren(VideoButton)) {
      button.setCanClick(on);
      button.node.setGrayAllChild(!on);
    }
  }
}
