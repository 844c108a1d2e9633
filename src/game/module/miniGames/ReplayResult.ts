import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { LevelResult } from './LevelResult';

/** Base class of result screens that always let the player repeat the level, and never offer a next level. */
@component('ReplayResult')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class ReplayResult extends LevelResult {
  protected override prepareButtons(): string[] {
    return [];
  }
}
