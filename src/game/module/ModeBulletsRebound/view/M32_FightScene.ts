/*
 * Plugs the duel into the shared level scene: the view is registered in the scene layer and queue,
 * and `createWorld` supplies a `ReboundWorld` built from the level parameters.
 */
import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelScene } from '#game/module/miniGames/LevelScene';
import type { LevelParam } from '#game/module/miniGames/LevelWorld';
import { ReboundWorld } from '../game/ReboundWorld';

@component('M32_FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M32_FightScene extends LevelScene<ReboundWorld> {
  protected override createWorld(param: LevelParam) {
    return new ReboundWorld(param);
  }
}
