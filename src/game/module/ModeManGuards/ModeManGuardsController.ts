import { LevelController } from '#game/module/miniGames/LevelController';
import { ModeManGuardsModel } from './ModeManGuardsModel';

export class ModeManGuardsController extends LevelController<ModeManGuardsModel> {
  constructor() {
    super(ModeManGuardsModel.instance);
  }

  override get classname(): string {
    return 'ModeManGuardsController';
  }
}
