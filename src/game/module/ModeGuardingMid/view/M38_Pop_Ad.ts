import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** Offers to continue the fight after a rewarded ad. Nothing opens this view at present. */
@component('M38_Pop_Ad')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M38_Pop_Ad extends Pop {}
