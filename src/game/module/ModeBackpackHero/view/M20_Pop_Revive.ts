import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** Seconds until a tap beside the buttons gives up. */
const FIRST_ANSWER = 1;

/** The home has fallen: a video brings it back, with silver for the pack, before the lost wave. */
@component('M20_Pop_Revive')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_Revive extends Pop {
  private isRead = false;

  override setInfo(): void {
    const { adReviveSliverCoin } = Manager.vo.switchVo;
    this.labelArr[0].string = formatStr('获得%d银币且重新进入背包！', adReviveSliverCoin);
    Game.mgr?.clearAllMonster();
    Game.mgr?.clearAllBullet();
  }

  /** Click handler: it runs when the video was watched. */
  onClickRelive(): void {
    Notifier.send(ListenID.Fight_ReliveSuccess);
    this.close();
  }

  onClickGiveUp(): void {
    Notifier.send(ListenID.Fight_End);
    this.close();
  }

  override onShowFinish(): void {
    super.onShowFinish();
    this.scheduleOnce(() => {
      this.isRead = true;
    }, FIRST_ANSWER);
  }

  override onClickFrame(): void {
    if (this.isRead) this.onClickGiveUp();
  }
}
