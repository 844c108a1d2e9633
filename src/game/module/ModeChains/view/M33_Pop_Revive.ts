import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { RevivePopup } from '#game/module/fight/RevivePopup';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { ChapterWorld } from '../game/ChapterWorld';

/** Offers to revive the hero for a rewarded ad. The number of revives in a fight is limited. */
@component('M33_Pop_Revive')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class M33_Pop_Revive extends RevivePopup {
  get game(): ChapterWorld | null {
    return Game.mgr as ChapterWorld | null;
  }

  /** Displays how many revives are left, including the one that is being offered. `reliveNum` no longer includes it. */
  override setInfo(): void {
    const { userVo, switchVo } = Manager.vo;
    this.game?.clearAllBullet();
    const remainingRevives = (this.game?.mainRole?.reliveNum ?? 0) + 1;
    this.labelArr[0].string = `(${remainingRevives}/${switchVo.dragonRevive})`;
    // Only testers see this icon, because they don't have to watch the ad.
    this.nodeArr[0].setActive(!!userVo.uuid_white);
  }
}
