import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';
import { BuffModel } from './BuffModel';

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
