import { component, field, type TouchEvent } from '#engine';
import { Manager } from '#game/manager/Manager';
import { ShareType } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { ButtonBase, VIDEO_ICON } from './ButtonBase';
import { swapButton } from './swapButton';
import { VideoButton } from './VideoButton';

/** A button that pays out when the platform reports a successful share. */
@component('ShareButton')
export class ShareButton extends ButtonBase {
  @field(String) channel = 'invite';
  /** A fixed share entry; 0 lets the platform pick one. */
  @field(Number) shareID = 0;
  override eventTitle = 'share_btn';

  override onTouchEnd(event: TouchEvent): void {
    if (this.isClick) this.share(event);
    this.repeatForeverAm();
  }

  share(event: TouchEvent): void {
    if (!this.isCanClick) return;
    this.sendEvent('click');
    const entry = { channel: this.channel, ...(this.shareID !== 0 && { shareID: this.shareID }) };
    quorinSdk.share(ShareType.SHARE_REWARD, entry, () => {
      this.sendEvent('success');
      this.onSuccess();
      this.runClickEvents(event);
    });
  }

  /** Uses up today's quota of this share. */
  onSuccess(): void {
    const today = Manager.vo.userVo.dailyData;
    if (this.scene.includes('PassShareReward')) today.TT_PassShare -= 1;
    if (this.scene.includes('ShareGiftView')) today.TT_ShareGiftView -= 1;
    const left = today.videoToShare[this.shareID] ?? 0;
    if (left > 0) today.videoToShare[this.shareID] = left - 1;
    Manager.vo.saveUserData();
  }

  override sendEvent(type: string): void {
    super.sendEvent(type, { shareID: this.shareID });
  }

  changeToVideo(attributes: Partial<VideoButton> = {}, destroy = false): VideoButton {
    return swapButton(this, VideoButton, VIDEO_ICON, attributes, destroy);
  }
}
