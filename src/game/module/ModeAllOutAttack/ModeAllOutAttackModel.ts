import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';

/** Two armies march at each other; the player says where his begins. */
export class ModeAllOutAttackModel extends MVC.BaseModel {
  private static _instance: ModeAllOutAttackModel | undefined;
  readonly gameMode = Game.Mode.ALLOUTATTACK;

  static get instance(): ModeAllOutAttackModel {
    ModeAllOutAttackModel._instance ??= new ModeAllOutAttackModel();
    return ModeAllOutAttackModel._instance;
  }
}
