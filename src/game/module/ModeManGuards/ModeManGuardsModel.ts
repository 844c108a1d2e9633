import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';

/** One drag turns every gun, and all of them fire when the finger leaves. */
export class ModeManGuardsModel extends MVC.BaseModel {
  private static _instance: ModeManGuardsModel | undefined;
  readonly gameMode = Game.Mode.MANGUARDS;

  static get instance(): ModeManGuardsModel {
    ModeManGuardsModel._instance ??= new ModeManGuardsModel();
    return ModeManGuardsModel._instance;
  }
}
