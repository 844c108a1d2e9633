import { component, field, Node } from '#engine';
import { CHALLENGE_LEVEL_ID } from '#game/config/bagMonsterLvCfg';
import { MVC } from '#game/framework/MVC';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { PassType } from '../PassType';
import { ChallengePopup } from './ChallengePopup';
import {
  type Challenge,
  claimBestRunCoins,
  getChallenge,
  getChallengeTimeLeftText,
  payForChallenge,
} from './challenges';
import { startOrContinueRun } from './startRun';

/**
 * Entry view of the daily coin challenge, which is a run against the clock. The player can also collect the coins of
 * the best run again without playing.
 */
@component('M20_ChallengeCoinView')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_ChallengeCoinView extends ChallengePopup {
  /** Button that gives more attempts for a rewarded ad. Visible when no attempts are left. */
  @field(Node) videoBtn!: Node;

  private get challenge(): Challenge {
    return getChallenge(PassType.ChallengeCoin);
  }

  override setInfo(): void {
    this.unscheduleAllCallbacks();
    this.draw();
    this.schedule(this.draw, 1);
  }

  private draw(): void {
    const { progress, row } = this.challenge;
    const [kills = 0, coins = 0] = progress.data;
    const texts = [
      getChallengeTimeLeftText(),
      formatStr('今日剩余挑战次数:%d', progress.cgNum),
      row.packTitle ?? row.actName,
      String(kills),
      String(coins),
    ];
    texts.forEach((text, i) => {
      this.labelArr[i].string = text;
    });
    this.videoBtn.setActive(progress.cgNum === 0);
    const [sweep] = this.nodeArr;
    sweep.setActive(Manager.vo.switchVo.actCoinSweep === 1 && coins > 0 && progress.cgNum > 0);
  }

  onClickOpenGame(): void {
    const { buff = [] } = this.challenge.row;
    const param = {
      Lv: CHALLENGE_LEVEL_ID,
      Buff: buff.slice(0, 1).map(([id]) => id),
      PassType: PassType.ChallengeCoin,
    };
    void startOrContinueRun(() => payForChallenge(PassType.ChallengeCoin), param);
  }

  /** Gives the player more attempts. Called after the rewarded ad has been watched. */
  onClickAddChallengeNum(): void {
    const { progress, row } = this.challenge;
    progress.cgNum += row.fightCount[0];
    this.draw();
  }

  /** Gives the player the coins of the best run again. Called after the rewarded ad has been watched. */
  onSweepByVideo(): void {
    // If a new day has begun during the ad, there is no best run any more.
    if (!claimBestRunCoins()) Manager.AD?.grantCompensationCoupon();
    this.draw();
  }

  override onClickFrame(): void {
    this.close();
  }
}
