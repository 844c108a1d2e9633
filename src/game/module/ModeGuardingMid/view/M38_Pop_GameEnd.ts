import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelResult } from '#game/module/miniGames/LevelResult';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

@component('M38_Pop_GameEnd')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M38_Pop_GameEnd extends LevelResult {}
