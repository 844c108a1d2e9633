import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { ChainsWorld } from '../game/ChainsWorld';

/** Seconds until a tap beside the buttons counts: the player was steering a moment ago. */
const FIRST_ANSWER = 1;

/** The hero has fallen: a video brings him back, as often as the fight allows. */
@component('M33_Pop_Revive')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class M33_Pop_Revive extends Pop {
  private isRead = false;

  get game(): ChainsWorld | null {
    return Game.mgr as ChainsWorld | null;
  }

  /** The hero has already counted this revive off. */
  override setInfo(): void {
    const { userVo, switchVo } = Manager.vo;
    this.game?.clearAllBullet();
    const left = (this.game?.mainRole?.reliveNum ?? 0) + 1;
    this.labelArr[0].string = `(${left}/${switchVo.dragonRevive})`;
    // Testers see no video.
    this.nodeArr[0].setActive(!!userVo.uuid_white);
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
