import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';

/** One Shot, a mini-game in which a single drag turns all guns. They fire when the player lifts the finger. */
export class ModeManGuardsModel extends MVC.BaseModel {
  private static _instance: ModeManGuardsModel | undefined;
  readonly gameMode = Game.Mode.MANGUARDS;

  static get instance(): ModeManGuardsModel {
    ModeManGuardsModel._instance ??= new ModeManGuardsModel();
    return ModeManGuardsModel._instance;
  }
}
