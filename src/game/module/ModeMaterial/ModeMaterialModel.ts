import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';

/** Puzzles, a collection of mini-games in which things fall, roll and flow. Each puzzle has its own rules. */
export class ModeMaterialModel extends MVC.BaseModel {
  private static _instance: ModeMaterialModel | undefined;
  readonly gameMode = Game.Mode.MATERIAL;

  static get instance(): ModeMaterialModel {
    ModeMaterialModel._instance ??= new ModeMaterialModel();
    return ModeMaterialModel._instance;
  }

  get game(): typeof Game.mgr {
    return Game.mgr;
  }
}
