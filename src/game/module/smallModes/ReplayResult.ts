import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { LevelResult } from './LevelResult';

/** Base of results whose level can always be played again, while nothing leads on from it. */
@component('ReplayResult')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class ReplayResult extends LevelResult {
  protected override waysOn(): string[] {
    return [];
  }
}
