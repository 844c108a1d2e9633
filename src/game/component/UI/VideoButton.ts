import { component, type TouchEvent, touches } from '#engine';
import { CallID } from '#game/CallID';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { ButtonBase, VIDEO_ICON } from './ButtonBase';
import { ShareButton } from './ShareButton';
import { swapButton } from './swapButton';

const FREE_ICON = 'img/ui/icon_tltq_sx0';
const SHARE_ICON = 'img/ui/bt_share';

/** A button that pays out only when a rewarded video was watched to its end, or a coupon stood in for it. */
@component('VideoButton')
export class VideoButton extends ButtonBase {
  override eventTitle = 'reward_btn';
  isADcoupons = false;
  private free = false;

  get isForFree(): boolean {
    return this.free;
  }

  /** The next click needs no video. */
  set isForFree(free: boolean) {
    this.free = free;
    this.showIcon(free ? FREE_ICON : VIDEO_ICON);
  }

  override resetState(): void {
    this.isADcoupons = (this.game?.adcoupons ?? 0) > 0;
  }

  /** Several quick taps are one: a coupon pays at once. */
  override onTouchStart(event: TouchEvent): void {
    if (touches.isRepeated(event.id)) this.isClick = false;
    else super.onTouchStart(event);
  }

  override onTouchEnd(event: TouchEvent): void {
    if (this.isClick) this.onClicked(event);
    this.repeatForeverAm();
  }

  loadVideo(event: TouchEvent): void {
    if (!this.isCanClick) return;
    Notifier.send(ListenID.Ad_ShowVideo, (code) => {
      if (code !== VideoAdCode.COMPLETE) return;
      this.sendEvent('success');
      // A late one may find that its view has been closed.
      if (this.isValid) this.runClickEvents(event);
      else Manager.AD?.makeUp();
    });
  }

  override sendEvent(type: string): void {
    super.sendEvent(type, { ADType: Notifier.call(CallID.Ad_VideoType) });
  }

  changeToShare(attributes: Partial<ShareButton> = {}, destroy = false): ShareButton {
    return swapButton(this, ShareButton, SHARE_ICON, attributes, destroy);
  }

  private onClicked(event: TouchEvent): void {
    this.sendEvent('click');
    if (this.isForFree) {
      this.isForFree = false;
      this.runClickEvents(event);
    } else if (this.mustAskFirst()) {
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

  /** Stores that want a question before a video; a coupon spares it. */
  private mustAskFirst(): boolean {
    const hasCoupon = Manager.vo.knapsackVo.has(CurrencyConfigDefine.adcoupons_out) > 0;
    return !hasCoupon && (quorinSdk.isGoogleAndroid || quorinSdk.isIOS) && this.desc !== '';
  }
}
