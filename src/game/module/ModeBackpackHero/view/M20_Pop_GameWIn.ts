import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { rewardsFor } from '../game/settleRun';
import { RunResult, type RunResultParam } from './RunResult';

declare module '#game/framework/mvc/OpenArgs' {
  interface ViewParams {
    'ui/ModeBackpackHero/M20_Pop_GameWIn': RunResultParam;
  }
}

/** All waves are beaten. */
@component('M20_Pop_GameWIn')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_GameWIn extends RunResult {
  static readonly getRewardlist = rewardsFor;
}
