import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';

/**
 * Hold the Middle, a mini-game in which a hero guards the middle of the field. Gates multiply his bullets, barrels
 * contain buffs, and no enemy may get through.
 */
export class GuardingMidModel extends MVC.BaseModel {
  private static _instance: GuardingMidModel | undefined;
  readonly gameMode = Game.Mode.GUARDINGMID;
  /** The table row of the current level. */
  miniGameCfg: Readonly<MiniGameLvRow> | null = null;

  static get instance(): GuardingMidModel {
    GuardingMidModel._instance ??= new GuardingMidModel();
    return GuardingMidModel._instance;
  }
}
