import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';

/** A hero holds the middle: gates multiply his shots, barrels hold buffs, and nobody must get through. */
export class GuardingMidModel extends MVC.BaseModel {
  private static _instance: GuardingMidModel | undefined;
  readonly gameMode = Game.Mode.GUARDINGMID;
  /** The running level. */
  miniGameCfg: Readonly<MiniGameLvRow> | null = null;

  static get instance(): GuardingMidModel {
    GuardingMidModel._instance ??= new GuardingMidModel();
    return GuardingMidModel._instance;
  }
}
