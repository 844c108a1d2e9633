import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { ReplayResult } from '#game/module/miniGames/ReplayResult';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

@component('M50_Pop_GameEnd')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M50_Pop_GameEnd extends ReplayResult {}
