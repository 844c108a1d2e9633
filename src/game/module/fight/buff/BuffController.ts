import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';
import { BuffModel } from './BuffModel';
import './BuffList';

/** Owns the buffs' model, and brings the classes that the rows name. */
export class BuffController extends MVC.MController<BuffModel> {
  constructor() {
    super();
    this.setup(BuffModel.instance);
  }

  override get classname(): string {
    return 'BuffController';
  }

  get game(): typeof Game.mgr {
    return Game.mgr;
  }
}
