import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelResult } from '#game/module/smallModes/LevelResult';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** Its levels stand apart: none leads to the next. */
@component('M37_Pop_GameEnd')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M37_Pop_GameEnd extends LevelResult {
  protected override waysOn(): string[] {
    const ways = super.waysOn();
    return this.game?.passParam.isTryPaly ? ways : ['btn_playagain', 'tryPlayTips'];
  }
}
