import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';

/**
 * All Out Attack, a mini-game in which two armies march towards each other. The player drags the launcher that sends
 * out soldiers.
 */
export class ModeAllOutAttackModel extends MVC.BaseModel {
  private static _instance: ModeAllOutAttackModel | undefined;
  readonly gameMode = Game.Mode.ALLOUTATTACK;

  static get instance(): ModeAllOutAttackModel {
    ModeAllOutAttackModel._instance ??= new ModeAllOutAttackModel();
    return ModeAllOutAttackModel._instance;
  }
}
