import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelHud } from '#game/module/miniGames/LevelHud';

/** The HUD of the puzzles. Touches pass through it to the level below. */
@component('M50_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M50_FightUIView extends LevelHud {}
