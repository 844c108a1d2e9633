/*
 * Ties the mini-game's shared model instance to the inherited level handling and reports the class
 * name as a fixed string.
 */
import { LevelController } from '#game/module/miniGames/LevelController';
import { ModeBulletsReboundModel } from './ModeBulletsReboundModel';

export class ModeBulletsReboundController extends LevelController<ModeBulletsReboundModel> {
  constructor() {
    super(ModeBulletsReboundModel.instance);
  }

  override get classname(): string {
    return 'ModeBulletsReboundController';
  }
}
