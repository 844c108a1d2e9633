import { component, field, type GameTouchEvent } from '#engine';
import { Manager } from '#game/manager/Manager';
import { ShareType } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { AD_ICON_PATH, ButtonBase } from './ButtonBase';
import { replaceButton } from './replaceButton';
import { VideoButton } from './VideoButton';

/** A button that grants its reward when the platform reports a successful share. */
@component('ShareButton')
export class ShareButton extends ButtonBase {
  @field(String) channel = 'invite';
  /** Id of one of the server's share messages, or 0 if the platform chooses one. */
  @field(Number) shareID = 0;
  override eventTitle = 'share_btn';

  override onTouchEnd(event: GameTouchEvent): void {
    if (this.isClick) this.share(event);
    this.repeatForeverAm();
  }

  share(event: GameTouchEvent): void {
    if (!this.isCanClick) return;
    this.sendEvent('click');
    const entry = { channel: this.channel, ...(this.shareID !== 0 && { shareID: this.shareID }) };
    quorinSdk.share(ShareType.SHARE_REWARD, entry, () => {
      this.sendEvent('success');
      this.onSuccess();
      this.callClickHandlers(event);
    });
  }

  /** Reduces the number of shares left today. */
  onSuccess(): void {
    const today = Manager.vo.userVo.dailyData;
    if (this.scene.includes('PassShareReward')) today.TT_PassShare -= 1;
    if (this.scene.includes('ShareGiftView')) today.TT_ShareGiftView -= 1;
    const remainingShares = today.videoToShare[this.shareID] ?? 0;
    if (remainingShares > 0) today.videoToShare[this.shareID] = remainingShares - 1;
    Manager.vo.saveUserData();
  }

  override sendEvent(type: string): void {
    super.sendEvent(type, { shareID: this.shareID });
  }

  changeToVideo(attributes: Partial<VideoButton> = {}, destroy = false): VideoButton {
    return replaceButton(this, VideoButton, AD_ICON_PATH, attributes, destroy);
  }
}
