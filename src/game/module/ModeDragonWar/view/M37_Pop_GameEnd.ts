import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelResult } from '#game/module/miniGames/LevelResult';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** The result screen. It never offers a next level, because the levels of this mode are independent of each other. */
@component('M37_Pop_GameEnd')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M37_Pop_GameEnd extends LevelResult {
  protected override readonly hasNextLevel = false;
}
