/*
 * Plugs this mode into the shared level scene: createWorld turns the level's parameters into a new
 * GunmenWorld, the scene's world type.
 */
import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelScene } from '#game/module/miniGames/LevelScene';
import type { LevelParam } from '#game/module/miniGames/LevelWorld';
import { GunmenWorld } from '../game/GunmenWorld';

@component('M35_FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M35_FightScene extends LevelScene<GunmenWorld> {
  protected override createWorld(param: LevelParam) {
    return new GunmenWorld(param);
  }
}
