import { LevelController } from '#game/module/miniGames/LevelController';
import { ModeJumpBallModel } from './ModeJumpBallModel';

export class ModeJumpBallController extends LevelController<ModeJumpBallModel> {
  constructor() {
    super(ModeJumpBallModel.instance);
  }

  override get classname(): string {
    return 'ModeJumpBallController';
  }
}
