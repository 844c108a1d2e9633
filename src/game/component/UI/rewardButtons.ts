import { component, field, type GameTouchEvent } from '#engine';
import { CallID } from '#game/CallID';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { ShareType, VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { AD_ICON_PATH, ButtonBase } from './ButtonBase';

const FREE_REWARD_ICON_PATH = 'img/ui/icon_tltq_sx0';
const SHARE_ICON_PATH = 'img/ui/bt_share';

/** A button that grants its reward after the player has watched a rewarded ad or used a coupon instead. */
@component('VideoButton')
export class VideoButton extends ButtonBase {
  override eventTitle = 'reward_btn';
  isADcoupons = false;
  private _isForFree = false;

  get isForFree(): boolean {
    return this._isForFree;
  }

  /** Whether the next click works without a rewarded ad. */
  set isForFree(free: boolean) {
    this._isForFree = free;
    this.showIcon(free ? FREE_REWARD_ICON_PATH : AD_ICON_PATH);
  }

  override resetState(): void {
    this.isADcoupons = (this.game?.adcoupons ?? 0) > 0;
  }

  /** Treats several quick taps as one, because each of them could spend a coupon. */
  override onTouchStart(event: GameTouchEvent): void {
    if (event.isRepeated) this.isClick = false;
    else super.onTouchStart(event);
  }

  override onTouchEnd(event: GameTouchEvent): void {
    if (this.isClick) this.onClick(event);
    this.repeatForeverAm();
  }

  loadVideo(event: GameTouchEvent): void {
    if (!this.isCanClick) return;
    Notifier.send(ListenID.Ad_ShowVideo, (code) => {
      if (code !== VideoAdCode.COMPLETE) return;
      this.sendEvent('success');
      this.giveReward(event);
    });
  }

  override sendEvent(type: string): void {
    super.sendEvent(type, { ADType: Notifier.call(CallID.Ad_VideoType) });
  }

  changeToShare(attributes: Partial<ShareButton> = {}, destroy = false): ShareButton {
    return replaceButton(this, ShareButton, SHARE_ICON_PATH, attributes, destroy);
  }

  private onClick(event: GameTouchEvent): void {
    this.sendEvent('click');
    if (this.isForFree) {
      this.isForFree = false;
      this.callClickHandlers(event);
    } else if (this.needsAdConfirmation()) {
      AlertManager.showSelectAlert({
        title: '提示',
        desc: this.desc,
        confirmText: '确认',
        isVideo: true,
        showShop: true,
        confirm: () => this.loadVideo(event),
      });
    } else {
      this.loadVideo(event);
    }
  }

  /**
   * Whether the player has to confirm the ad first, as some app stores require. No confirmation is needed if a coupon
   * is used or ads are skipped.
   */
  private needsAdConfirmation(): boolean {
    const hasCoupon = Manager.vo.knapsackVo.has(CurrencyConfigDefine.adcoupons_out) > 0;
    const isAdShown = !hasCoupon && !quorinSdk.areAdsSkipped;
    return isAdShown && (quorinSdk.isGoogleAndroid || quorinSdk.isIOS) && this.desc !== '';
  }
}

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
      // Without a click handler, sharing has no reward.
      if (this.clickEvents.length > 0) this.giveReward(event);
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

/**
 * Replaces a button with one of another type. The new button keeps the click handlers and the analytics name, but has
 * its own icon.
 */
function replaceButton<T extends ButtonBase>(
  oldButton: ButtonBase,
  type: new () => T,
  icon: string,
  attributes: Partial<T>,
  destroy: boolean,
): T {
  const newButton = oldButton.node.getORaddComponent(type);
  newButton.showIcon(icon);
  // Don't copy the node's current scale, because the button may be pressed or pulsing.
  const { clickEvents, viewScene, restScale } = oldButton;
  newButton.setAttribute({ enabled: true, clickEvents, viewScene, restScale, ...attributes });
  oldButton.enabled = false;
  if (destroy) oldButton.destroy();
  return newButton;
}
