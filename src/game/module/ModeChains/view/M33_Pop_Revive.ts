import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { RevivePop } from '#game/module/fight/RevivePop';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { ChainsWorld } from '../game/ChainsWorld';

/** The hero has fallen: a video brings him back, as often as the fight allows. */
@component('M33_Pop_Revive')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class M33_Pop_Revive extends RevivePop {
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
}
