import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelScene } from '#game/module/miniGames/LevelScene';
import type { LevelParam } from '#game/module/miniGames/LevelWorld';
import { PuzzleWorld } from '../game/PuzzleWorld';

@component('M50_FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M50_FightScene extends LevelScene<PuzzleWorld> {
  protected override createWorld(param: LevelParam): PuzzleWorld {
    return new PuzzleWorld(param);
  }
}
