import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { climb } from '#game/module/moreGames/ladder';
import { LevelScene } from '#game/module/smallModes/LevelScene';
import type { LevelParam } from '#game/module/smallModes/LevelWorld';
import { KnifeWorld } from '../game/KnifeWorld';

@component('M30_FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M30_FightScene extends LevelScene<KnifeWorld> {
  protected override createWorld(param: LevelParam) {
    return new KnifeWorld(param);
  }

  /** The ladder in the hub shows it. */
  protected override keepWin({ miniGameCfg }: KnifeWorld): void {
    climb(miniGameCfg);
  }
}
