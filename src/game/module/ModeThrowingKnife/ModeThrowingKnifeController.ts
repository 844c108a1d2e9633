import { LevelController } from '#game/module/miniGames/LevelController';
import { ModeThrowingKnifeModel } from './ModeThrowingKnifeModel';

export class ModeThrowingKnifeController extends LevelController<ModeThrowingKnifeModel> {
  constructor() {
    super(ModeThrowingKnifeModel.instance);
  }

  override get classname(): string {
    return 'ModeThrowingKnifeController';
  }
}
