import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';

/**
 * Bounce Ball, a mini-game in which balls bounce along a course. The player moves the rows of the course sideways, so
 * that the balls land on them.
 */
export class ModeJumpBallModel extends MVC.BaseModel {
  private static _instance: ModeJumpBallModel | undefined;
  readonly gameMode = Game.Mode.JUMPBALL;

  static get instance(): ModeJumpBallModel {
    ModeJumpBallModel._instance ??= new ModeJumpBallModel();
    return ModeJumpBallModel._instance;
  }
}
