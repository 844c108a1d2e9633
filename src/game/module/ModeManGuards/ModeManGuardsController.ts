import { LevelController } from '#game/module/smallModes/LevelController';
import { ModeManGuardsModel } from './ModeManGuardsModel';

export class ModeManGuardsController extends LevelController<ModeManGuardsModel> {
  constructor() {
    super(ModeManGuardsModel.instance);
  }

  override get classname(): string {
    return 'ModeManGuardsController';
  }
}
