import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';

/** Knife Duel, a mini-game in which two fighters throw knives at each other. */
export class ModeThrowingKnifeModel extends MVC.BaseModel {
  static readonly instance = new ModeThrowingKnifeModel();

  readonly gameMode = Game.Mode.THROWINGKNIFE;
}
