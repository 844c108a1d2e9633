import { LevelController } from '#game/module/miniGames/LevelController';
import { ModePickUpBulletsModel } from './ModePickUpBulletsModel';

export class ModePickUpBulletsController extends LevelController<ModePickUpBulletsModel> {
  constructor() {
    super(ModePickUpBulletsModel.instance);
  }

  override get classname(): string {
    return 'ModePickUpBulletsController';
  }
}
