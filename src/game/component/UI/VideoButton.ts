import { component, type GameTouchEvent, touchInput } from '#engine';
import { CallID } from '#game/CallID';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { AD_ICON_PATH, ButtonBase } from './ButtonBase';
import { replaceButton } from './replaceButton';
import { ShareButton } from './ShareButton';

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
    if (touchInput.isRepeatedTap(event.id)) this.isClick = false;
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
      // If the view was closed during the ad, the player gets a coupon instead of the reward.
      if (this.isValid) this.callClickHandlers(event);
      else Manager.AD?.grantCompensationCoupon();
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
   * is used.
   */
  private needsAdConfirmation(): boolean {
    const hasCoupon = Manager.vo.knapsackVo.has(CurrencyConfigDefine.adcoupons_out) > 0;
    return !hasCoupon && (quorinSdk.isGoogleAndroid || quorinSdk.isIOS) && this.desc !== '';
  }
}
