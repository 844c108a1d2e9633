import type { Mode } from '#game/config/modes';
import type { MVC } from '#game/framework/MVC';
import { LevelController } from '#game/module/miniGames/LevelController';
import { ModeDragonWarModel } from './ModeDragonWarModel';

export class ModeDragonWarController extends LevelController<ModeDragonWarModel> {
  constructor() {
    super(ModeDragonWarModel.instance);
  }

  override get classname(): string {
    return 'ModeDragonWarController';
  }

  override onOpenGame(mode: Mode, args: MVC.OpenArgs): void {
    if (mode === this.mode.gameMode) this.mode.initMonsterConfig(args.param?.id ?? 0);
    super.onOpenGame(mode, args);
  }
}
