import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelScene } from '#game/module/miniGames/LevelScene';
import type { LevelParam } from '#game/module/miniGames/LevelWorld';
import { moveUpKnifeDuelLadder } from '#game/module/moreGames/knifeLadderProgress';
import { KnifeWorld } from '../game/KnifeWorld';

@component('M30_FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M30_FightScene extends LevelScene<KnifeWorld> {
  protected override createWorld(param: LevelParam) {
    return new KnifeWorld(param);
  }

  /** Saves the player's progress on the ladder of opponents, which the "More games" view displays. */
  protected override saveProgress({ miniGameCfg }: KnifeWorld): void {
    moveUpKnifeDuelLadder(miniGameCfg);
  }
}
