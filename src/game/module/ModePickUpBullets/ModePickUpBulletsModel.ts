import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';

/**
 * Bullet Rain, a mini-game in which the player drops bullets into a machine. The hero catches the bullets that come
 * out, and fires them.
 */
export class ModePickUpBulletsModel extends MVC.BaseModel {
  private static _instance: ModePickUpBulletsModel | undefined;
  readonly gameMode = Game.Mode.PICKUPBULLETS;

  static get instance(): ModePickUpBulletsModel {
    ModePickUpBulletsModel._instance ??= new ModePickUpBulletsModel();
    return ModePickUpBulletsModel._instance;
  }
}
