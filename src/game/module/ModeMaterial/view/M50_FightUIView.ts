import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelHud } from '#game/module/smallModes/LevelHud';

/** Touches go through it to the level. */
@component('M50_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M50_FightUIView extends LevelHud {}
