import type { Mode } from '#game/config/modes';
import type { MVC } from '#game/framework/MVC';
import type { LoadingScreenContent } from '#game/module/fight/ModeController';
import { LevelController } from '#game/module/miniGames/LevelController';
import type { LevelParam } from '#game/module/miniGames/LevelWorld';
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

  /** Adds the player's dragon. Otherwise, the road could be empty at first. */
  protected override getLoadingScreenContent(
    args: MVC.OpenArgs<LevelParam | null>,
  ): LoadingScreenContent | null {
    const content = super.getLoadingScreenContent(args);
    const dragonAssetPaths = this.mode.roleConfig.uiSpine!.split(';');
    return content && { ...content, assetPaths: [...content.assetPaths, ...dragonAssetPaths] };
  }
}
