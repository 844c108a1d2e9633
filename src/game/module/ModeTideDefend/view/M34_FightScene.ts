import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelScene } from '#game/module/miniGames/LevelScene';
import type { LevelParam } from '#game/module/miniGames/LevelWorld';
import { TideDefendWorld } from '../game/TideDefendWorld';

@component('M34_FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M34_FightScene extends LevelScene<TideDefendWorld> {
  protected override createWorld(param: LevelParam) {
    return new TideDefendWorld(param);
  }
}
