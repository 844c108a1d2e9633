import { LevelController } from '#game/module/smallModes/LevelController';
import { ModeAllOutAttackModel } from './ModeAllOutAttackModel';

export class ModeAllOutAttackController extends LevelController<ModeAllOutAttackModel> {
  constructor() {
    super(ModeAllOutAttackModel.instance);
  }

  override get classname(): string {
    return 'ModeAllOutAttackController';
  }
}
