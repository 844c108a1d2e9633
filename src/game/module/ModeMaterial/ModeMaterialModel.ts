import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';

/** Puzzles of things that fall, roll and flow, each with rules of its own. */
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
