import { component, EditBox, field, type GameTouchEvent, Label } from '#engine';
import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { RedeemedCodes } from './RedeemedCodes';
import { receiveLiveGift } from './receiveLiveGift';
import { findValidRedeemCode, getAllRewards, isDailyCode, pickRandomRewards } from './redeemCodes';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/setting/ExchangeCodeView': ExchangeCodeView;
  }
}

const LIVE_STREAM_CODE_HINT = '请输入直播福袋兑换码';
const ALREADY_CLAIMED_TEXT = '您已经领取过奖励了';

/**
 * Lets the player exchange codes for rewards. The codes are defined by the game itself, or are given away in live
 * streams.
 */
@component('ExchangeCodeView')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class ExchangeCodeView extends Pop<{ isLive?: boolean } | null> {
  @field(Label) title!: Label;
  @field(EditBox) code!: EditBox;

  private redeemedCodes!: RedeemedCodes;
  private isRedeeming = false;

  private get isLive(): boolean {
    return !!this.param?.isLive;
  }

  override setInfo(): void {
    this.redeemedCodes = new RedeemedCodes();
    this.title.string = this.isLive ? '直播福袋兑换' : '兑换码';
    this.code.placeholder = this.isLive ? LIVE_STREAM_CODE_HINT : '请输入兑换码';
    const platformCode = this.isLive ? Notifier.call(CallID.Platform_CdKey) : undefined;
    if (platformCode && !this.redeemedCodes.usedLiveStreamCodes.has(platformCode))
      this.code.string = platformCode;
  }

  /** The player may only want to hide the keyboard, and often taps twice. */
  override onClickFrame({ isRepeated }: GameTouchEvent): void {
    if (!this.code.isEditing && !isRepeated) this.close();
  }

  /** Click handler of the confirm button. */
  onConfirm(): void {
    const code = this.code.string.trim();
    if (this.isLive) void this.redeemLiveStreamCode(code);
    else this.redeemCode(code);
  }

  private redeemCode(code: string): void {
    const entry = findValidRedeemCode(code);
    if (entry && this.redeemedCodes.isUsed(entry)) void AlertManager.showNormalTips(ALREADY_CLAIMED_TEXT);
    else if (this.tryToGrantRewards(code)) this.redeemedCodes.markUsed(entry!);
  }

  /**
   * Exchanges a code from a live stream. The backend server accepts each code only once, so the player gets the rewards
   * even if the view was closed before the response arrived.
   */
  private async redeemLiveStreamCode(gift: string): Promise<void> {
    if (!gift) return void AlertManager.showNormalTips(LIVE_STREAM_CODE_HINT);
    if (this.redeemedCodes.usedLiveStreamCodes.has(gift))
      return void AlertManager.showNormalTips(ALREADY_CLAIMED_TEXT);
    if (this.isRedeeming) return;
    this.isRedeeming = true;
    try {
      const code = await receiveLiveGift(gift);
      if (!code || !this.tryToGrantRewards(code)) return;
      this.redeemedCodes.usedLiveStreamCodes.add(gift);
      Manager.storage.setString('record_live_gift_code', code);
      Notifier.send(ListenID.Event_SetUserProperty, 'user_set', { receiveLiveGift: code });
    } catch (message) {
      void AlertManager.showNormalTips(String(message));
    } finally {
      this.isRedeeming = false;
    }
  }

  /** Gives the player a code's rewards. Returns false if the code has no rewards at the moment. */
  private tryToGrantRewards(code: string): boolean {
    const entry = findValidRedeemCode(code);
    const rewards = entry ? (isDailyCode(entry) ? pickRandomRewards(entry) : getAllRewards(entry)) : [];
    if (rewards.length === 0) {
      void AlertManager.showNormalTips('兑换码已过期或输入有误');
      return false;
    }
    Notifier.send(ListenID.Item_GetReward, rewards);
    // Save before the code is marked as used, so that the rewards can't be lost.
    Manager.vo.saveUserData();
    this.close();
    return true;
  }
}
