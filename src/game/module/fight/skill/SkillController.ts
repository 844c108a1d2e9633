/*
 * Ties the one `SkillModel` instance to a controller, which is set up and starts listening as soon
 * as it is constructed.
 */
import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';
import { SkillModel } from './SkillModel';

export class SkillController extends MVC.MController<SkillModel> {
  constructor() {
    super();
    this.setup(SkillModel.getInstance);
    this.changeListener(true);
  }

  override get classname(): string {
    return 'SkillController';
  }

  /**
   * Read anew at each access, so don't keep the result: `Game.mgr` may change.
   */
  get game(): typeof Game.mgr {
    return Game.mgr;
  }
}
