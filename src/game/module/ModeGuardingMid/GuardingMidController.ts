import { LevelController } from '#game/module/miniGames/LevelController';
import { GuardingMidModel } from './GuardingMidModel';

export class GuardingMidController extends LevelController<GuardingMidModel> {
  constructor() {
    super(GuardingMidModel.instance);
  }

  override get classname(): string {
    return 'GuardingMidController';
  }
}
