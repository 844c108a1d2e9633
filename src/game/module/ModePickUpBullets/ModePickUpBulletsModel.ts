import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';

/** The player drops bullets into a machine; what comes out of it, the hero fires. */
export class ModePickUpBulletsModel extends MVC.BaseModel {
  private static _instance: ModePickUpBulletsModel | undefined;
  readonly gameMode = Game.Mode.PICKUPBULLETS;

  static get instance(): ModePickUpBulletsModel {
    ModePickUpBulletsModel._instance ??= new ModePickUpBulletsModel();
    return ModePickUpBulletsModel._instance;
  }
}
