import { LevelController } from '#game/module/miniGames/LevelController';
import { ModeAllOutAttackModel } from './ModeAllOutAttackModel';

export class ModeAllOutAttackController extends LevelController<ModeAllOutAttackModel> {
  constructor() {
    super(ModeAllOutAttackModel.instance);
  }

  override get classname(): string {
    return 'ModeAllOutAttackController';
  }
}
