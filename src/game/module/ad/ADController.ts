import { CallID } from '#game/CallID';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { TaskId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Notifier, PriorHighest, PriorLow } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { RememberedAnswer } from '#game/module/alert/SelectAlert';
import { Game } from '#game/module/fight/Game';
import { NotifyID } from '#game/NotifyID';
import { runWhenPlayerReturns } from '#game/sdk/QuorinSdk/adapter/common/runWhenPlayerReturns';
import { type AdResultCallback, VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { withoutRepeatedResults } from '#game/sdk/QuorinSdk/callbackFilters';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { ADModel, VideoType } from './ADModel';
import { updateRemainingShareCounts } from './videoToShare';

const AD_COUPON_ID = CurrencyConfigDefine.adcoupons_out;
const AD_COUPON_DIALOG_TYPE = GameSeting.PopViewType.ADCouponsConfig;
/**
 * Maximum number of seconds that the player waits for an ad to start. By then, each platform has either shown the ad or
 * reported a failure.
 */
const AD_TIMEOUT_SECONDS = 12;

/** Handles all requests for rewarded ads. Players can use a coupon instead of watching an ad. */
export class ADController extends MVC.MController<ADModel> {
  constructor() {
    super();
    this.setup(ADModel.instance);
    Manager.AD = this.mode;
    this.changeListener(true);
  }

  override get classname(): string {
    return 'ADController';
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Ad_ShowVideo, this.handleAdRequest, this);
    Notifier.changeListener(on, ListenID.Game_Load, this.onLoad, this, PriorHighest);
    Notifier.changeListener(on, ListenID.Login_Finish, updateRemainingShareCounts, this, PriorHighest);
    // Update the limits with a low priority, because the daily data has to be reset first.
    Notifier.changeListener(on, NotifyID.Time_NewDay, updateRemainingShareCounts, this, PriorLow);
    Notifier.changeCall(on, CallID.Ad_VideoType, this.getAdType, this);
    Notifier.changeCall(on, CallID.Ad_ModeVideoNum, this.getWatchedAdCount, this);
  }

  private getAdType(): VideoType | undefined {
    return this.mode.videoType;
  }

  private getWatchedAdCount(): number {
    return this.mode.data[Game.getCutMode()] ?? 0;
  }

  /**
   * Called when a fight begins. Resets the number of watched ads. Also forgets ads that never reported that they had
   * ended, because they would keep the new fight paused.
   */
  private onLoad(mode: Game.Mode): void {
    this.mode.data[mode] = 0;
    this.mode.playingAds.clear();
  }

  private handleAdRequest(done: AdResultCallback): void {
    const { knapsackVo, userVo } = Manager.vo;
    const answer = userVo.checkIgnorePop(AD_COUPON_DIALOG_TYPE);
    // A coupon would be wasted if the reward is free.
    const canUseCoupon = !quorinSdk.areAdsSkipped && knapsackVo.has(AD_COUPON_ID) > 0;
    if (!canUseCoupon || answer === RememberedAnswer.Cancel) this.playAd(done);
    else if (answer) void this.useCoupon(done);
    else this.askToUseCoupon(withoutRepeatedResults(done));
  }

  private askToUseCoupon(answer: AdResultCallback): void {
    this.mode.videoType = VideoType.ADcoupons_out;
    AlertManager.showSelectAlert({
      title: '提示',
      desc: '是否使用广告券跳过广告?',
      confirmText: '确认',
      cancelText: '看视频',
      icon: 'img/lobby/icon_adcard',
      viewType: AD_COUPON_DIALOG_TYPE,
      hasIgnore: true,
      confirm: () => void this.useCoupon(answer),
      cancel: () => this.playAd(answer),
      onDismissed: () => answer(VideoAdCode.NOT_COMPLITE),
    });
  }

  private async useCoupon(answer: AdResultCallback): Promise<void> {
    this.mode.videoType = VideoType.ADcoupons_out;
    const isTaken = await Manager.vo.knapsackVo.useUp(AD_COUPON_ID);
    if (isTaken) Manager.progress?.addAdCount();
    answer(isTaken ? VideoAdCode.COMPLETE : VideoAdCode.NOT_COMPLITE);
  }

  /**
   * Plays a rewarded ad. The fight stays paused until the ad has reported its final result.
   *
   * An ad may still play after it was reported as failed. If the player has done something else by then, the reward
   * could cover a fight or replace what the player is using now, so the player gets a coupon instead.
   */
  private playAd(done: AdResultCallback): void {
    const { mode } = this;
    const request = {};
    let hasResponded = false;
    let hasPlayerMovedOn = false;
    let stopWaitingForTouch: (() => void) | undefined;
    mode.videoType = VideoType.Video;
    mode.playingAds.add(request);
    Notifier.send(NotifyID.Game_LoadingView, true, AD_TIMEOUT_SECONDS);
    quorinSdk.showVideoAD((code) => {
      if (!hasResponded) Notifier.send(NotifyID.Game_LoadingView, false);
      hasResponded = true;
      // An ad may still start after it was reported as failed.
      if (code === VideoAdCode.SHOW_SUCCESS) mode.playingAds.add(request);
      else mode.playingAds.delete(request);
      stopWaitingForTouch?.();
      if (code === VideoAdCode.COMPLETE) this.countWatchedAd();
      else if (code !== VideoAdCode.SHOW_SUCCESS) {
        stopWaitingForTouch = runWhenPlayerReturns(() => {
          hasPlayerMovedOn = true;
        });
      }
      if (code === VideoAdCode.COMPLETE && hasPlayerMovedOn) mode.grantCompensationCoupon();
      else done(code);
    });
  }

  private countWatchedAd(): void {
    const { data } = this.mode;
    const mode = Game.getCutMode();
    data[mode] = (data[mode] ?? 0) + 1;
    Notifier.send(ListenID.Task_UpdateProgress, TaskId.WatchAd);
  }
}
