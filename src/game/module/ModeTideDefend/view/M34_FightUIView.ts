import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelHud } from '#game/module/smallModes/LevelHud';

@component('M34_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M34_FightUIView extends LevelHud {}
