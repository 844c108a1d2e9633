import { LevelController } from '#game/module/smallModes/LevelController';
import { ModeBulletsReboundModel } from './ModeBulletsReboundModel';

export class ModeBulletsReboundController extends LevelController<ModeBulletsReboundModel> {
  constructor() {
    super(ModeBulletsReboundModel.instance);
  }

  override get classname(): string {
    return 'ModeBulletsReboundController';
  }
}
