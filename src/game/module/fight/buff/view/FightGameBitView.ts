import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { FightPassiveSkillView } from './FightPassiveSkillView';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/buff/FightGameBitView': FightGameBitView;
  }
}

/** A copy of `FightPassiveSkillView` that has its own prefab. */
@component('FightGameBitView')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class FightGameBitView extends FightPassiveSkillView {}
