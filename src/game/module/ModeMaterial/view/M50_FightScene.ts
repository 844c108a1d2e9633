import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelScene } from '#game/module/miniGames/LevelScene';
import type { LevelParam } from '#game/module/miniGames/LevelWorld';
import { MaterialWorld } from '../game/MaterialWorld';

@component('M50_FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M50_FightScene extends LevelScene<MaterialWorld> {
  protected override createWorld(param: LevelParam): MaterialWorld {
    return new MaterialWorld(param);
  }
}
