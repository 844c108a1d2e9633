import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';

/** Balls bounce over a course of rows, which the player moves under them. */
export class ModeJumpBallModel extends MVC.BaseModel {
  private static _instance: ModeJumpBallModel | undefined;
  readonly gameMode = Game.Mode.JUMPBALL;

  static get instance(): ModeJumpBallModel {
    ModeJumpBallModel._instance ??= new ModeJumpBallModel();
    return ModeJumpBallModel._instance;
  }
}
