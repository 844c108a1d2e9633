import { component, EditBox, field, Label } from '#engine';
import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { CodeClaims } from './CodeClaims';
import { allRewards, drawRewards, findCode, isDaily } from './codes';
import { receiveLiveGift } from './liveGift';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/setting/ExchangeCodeView': ExchangeCodeView;
  }
}

const LIVE_HINT = '请输入直播福袋兑换码';
const USED = '您已经领取过奖励了';

/** Turns codes into rewards: the game's own, or those that a live show gives away. */
@component('ExchangeCodeView')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class ExchangeCodeView extends Pop<{ isLive?: boolean } | null> {
  @field(Label) title!: Label;
  @field(EditBox) code!: EditBox;

  private claims!: CodeClaims;
  private isAsking = false;

  private get isLive(): boolean {
    return !!this.param?.isLive;
  }

  override setInfo(): void {
    this.claims = new CodeClaims();
    this.title.string = this.isLive ? '直播福袋兑换' : '兑换码';
    this.code.placeholder = this.isLive ? LIVE_HINT : '请输入兑换码';
    const given = this.isLive ? Notifier.call(CallID.Platform_CdKey) : undefined;
    if (given && !this.claims.live.has(given)) this.code.string = given;
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Click handler. */
  onConfirm(): void {
    const code = this.code.string.trim();
    if (this.isLive) void this.exchangeLive(code);
    else this.exchange(code);
  }

  private exchange(code: string): void {
    const entry = findCode(code);
    if (entry && this.claims.isUsed(entry)) void AlertManager.showNormalTips(USED);
    else if (this.grant(code)) this.claims.use(entry!);
  }

  /** The back office gives a code away once: what it answers counts also when the view has gone meanwhile. */
  private async exchangeLive(gift: string): Promise<void> {
    if (!gift) return void AlertManager.showNormalTips(LIVE_HINT);
    if (this.claims.live.has(gift)) return void AlertManager.showNormalTips(USED);
    if (this.isAsking) return;
    this.isAsking = true;
    try {
      const code = await receiveLiveGift(gift);
      if (!code || !this.grant(code)) return;
      this.claims.live.add(gift);
      Manager.storage.setString('record_live_gift_code', code);
      Notifier.send(ListenID.Event_SetUserProperty, 'user_set', { receiveLiveGift: code });
    } catch (refusal) {
      void AlertManager.showNormalTips(String(refusal));
    } finally {
      this.isAsking = false;
    }
  }

  /** False for a code that brings nothing now. */
  private grant(code: string): boolean {
    const entry = findCode(code);
    const rewards = entry ? (isDaily(entry) ? drawRewards(entry) : allRewards(entry)) : [];
    if (rewards.length === 0) {
      void AlertManager.showNormalTips('兑换码已过期或输入有误');
      return false;
    }
    Notifier.send(ListenID.Item_GetReward, rewards);
    // Before the code counts as used.
    Manager.vo.saveUserData();
    this.close();
    return true;
  }
}
