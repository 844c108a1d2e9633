import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';

/** A duel with thrown knives. */
export class ModeThrowingKnifeModel extends MVC.BaseModel {
  static readonly instance = new ModeThrowingKnifeModel();

  readonly gameMode = Game.Mode.THROWINGKNIFE;
}
