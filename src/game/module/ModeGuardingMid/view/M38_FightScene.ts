import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelScene } from '#game/module/miniGames/LevelScene';
import type { LevelParam } from '#game/module/miniGames/LevelWorld';
import { GuardingWorld } from '../game/GuardingWorld';

@component('M38_FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M38_FightScene extends LevelScene<GuardingWorld> {
  protected override readonly resultDelaySeconds = 0;

  protected override createWorld(param: LevelParam) {
    return new GuardingWorld(param);
  }
}
