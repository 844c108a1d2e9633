import { LevelController } from '#game/module/smallModes/LevelController';
import { ModeMaterialModel } from './ModeMaterialModel';

export class ModeMaterialController extends LevelController<ModeMaterialModel> {
  constructor() {
    super(ModeMaterialModel.instance);
  }

  override get classname(): string {
    return 'ModeMaterialController';
  }
}
