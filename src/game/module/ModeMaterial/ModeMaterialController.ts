/*
 * Ties the shared level controller to the single ModeMaterialModel, which is created on first
 * access to instance.
 */
import { LevelController } from '#game/module/miniGames/LevelController';
import { ModeMaterialModel } from './ModeMaterialModel';

export class ModeMaterialController extends LevelController<ModeMaterialModel> {
  constructor() {
    super(ModeMaterialModel.instance);
  }

  override get classname(): string {
    return 'ModeMaterialController';
  }
}
