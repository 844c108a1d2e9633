import { component, field, Node } from '#engine';
import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { StorageID } from '#game/StorageID';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { GameUtil } from '#game/util/GameUtil';
import { getRecommendData, pickRandomRewards } from './redeemCodes';

/** Gives a daily gift to players who came to the game through a recommendation. */
@component('RecommendCodeView')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class RecommendCodeView extends Pop {
  @field(Node) btn_get!: Node;

  /** The code that the view has opened for. If the player leaves the game and returns, the platform may have none. */
  private key = '';

  private get wasCodeClaimedToday(): boolean {
    const claim = Manager.vo.userVo.recommendCode.find(({ code }) => code === this.key);
    return !!claim && GameUtil.isSameDay(claim.time, Time.serverTimeMs);
  }

  override setInfo(): void {
    const { userVo } = Manager.vo;
    this.key = Notifier.call(CallID.Platform_RecommendKey) ?? '';
    if (!this.wasCodeClaimedToday) {
      userVo.recommendCode = userVo.recommendCode.filter(({ code }) => code !== this.key);
    }
    this.btn_get.setGrayAllChild(this.wasCodeClaimedToday);
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Click handler of the claim button. */
  onClaim(): void {
    if (this.wasCodeClaimedToday) return void AlertManager.showNormalTips('您已经领取过奖励了');
    const { key } = this;
    const entry = getRecommendData(key);
    const rewards = entry ? pickRandomRewards(entry) : [];
    if (rewards.length === 0) return void AlertManager.showNormalTips('兑换码已过期或输入有误');
    const { recommendCode } = Manager.vo.userVo;
    recommendCode.push({ time: Time.serverTimeMs, code: key, receive: 1 });
    Notifier.send(ListenID.Item_GetReward, rewards);
    Manager.vo.saveUserData();
    quorinSdk.pushDataSave(StorageID.ReceiveCode, recommendCode).catch(() => {});
    this.close();
  }
}
