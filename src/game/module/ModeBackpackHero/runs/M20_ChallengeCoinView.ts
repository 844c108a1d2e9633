import { component, field, Node } from '#engine';
import { MVC } from '#game/framework/MVC';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { PassType } from '../PassType';
import { ChallengePop } from './ChallengePop';
import { CHALLENGE_LEVEL, challengeOf, payChallenge, sweepCoins, timeLeft } from './challengeDay';
import { startRun } from './startRun';

/** The daily run against the clock, for coins; its best result can be had again without playing. */
@component('M20_ChallengeCoinView')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_ChallengeCoinView extends ChallengePop {
  /** More tries, once there are none. */
  @field(Node) videoBtn!: Node;

  private get challenge(): ReturnType<typeof challengeOf> {
    return challengeOf(PassType.ChallengeCoin);
  }

  override setInfo(): void {
    this.unscheduleAllCallbacks();
    this.draw();
    this.schedule(this.draw, 1);
  }

  private draw(): void {
    const { day, row } = this.challenge;
    const [kills = 0, coins = 0] = day.data;
    const texts = [
      timeLeft(),
      formatStr('今日剩余挑战次数:%d', day.cgNum),
      row.packTitle ?? row.actName,
      String(kills),
      String(coins),
    ];
    texts.forEach((text, i) => {
      this.labelArr[i].string = text;
    });
    this.videoBtn.setActive(day.cgNum === 0);
    const [sweep] = this.nodeArr;
    sweep.setActive(Manager.vo.switchVo.actCoinSweep === 1 && coins > 0 && day.cgNum > 0);
  }

  onClickOpenGame(): void {
    const { buff = [] } = this.challenge.row;
    const param = {
      Lv: CHALLENGE_LEVEL,
      Buff: buff.slice(0, 1).map(([id]) => id),
      PassType: PassType.ChallengeCoin,
    };
    void startRun(() => payChallenge(PassType.ChallengeCoin), param);
  }

  /** Click handler: it runs when the video was watched. */
  onClickAddChallengeNum(): void {
    const { day, row } = this.challenge;
    day.cgNum += row.fightCount[0];
    this.draw();
  }

  /** Click handler, as above. */
  onSweepByVideo(): void {
    sweepCoins();
    this.draw();
  }

  override onClickFrame(): void {
    this.close();
  }
}
