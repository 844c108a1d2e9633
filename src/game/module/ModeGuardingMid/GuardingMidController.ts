import { LevelController } from '#game/module/smallModes/LevelController';
import { GuardingMidModel } from './GuardingMidModel';

export class GuardingMidController extends LevelController<GuardingMidModel> {
  constructor() {
    super(GuardingMidModel.instance);
  }

  override get classname(): string {
    return 'GuardingMidController';
  }
}
