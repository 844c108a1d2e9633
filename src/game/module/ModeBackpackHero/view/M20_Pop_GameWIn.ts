import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { getLevelRewards } from '../game/finishRun';
import { RunResultPopup } from './RunResultPopup';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_GameWIn': M20_Pop_GameWIn;
  }
}

/** Appears when all waves have been won. */
@component('M20_Pop_GameWIn')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_GameWIn extends RunResultPopup {
  static readonly getRewardlist = getLevelRewards;
}
