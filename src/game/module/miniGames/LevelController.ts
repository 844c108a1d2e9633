import { Cfg } from '#game/config/Cfg';
import type { Mode } from '#game/config/modes';
import { getModeViewPaths } from '#game/config/modes';
import type { MVC } from '#game/framework/MVC';
import { type LoadingScreenContent, ModeController } from '#game/module/fight/ModeController';
import { getLevelName } from '#game/module/moreGames/levelDisplay';
import type { LevelParam } from './LevelWorld';

/** Base class of mini-game controllers. Each mini-game level is a row of the `MiniGameLv` table. */
export abstract class LevelController<
  M extends MVC.BaseModel & { readonly gameMode: Mode },
> extends ModeController<M> {
  protected override getLoadingScreenContent({
    param,
  }: MVC.OpenArgs<LevelParam | null>): LoadingScreenContent | null {
    const level = Cfg.MiniGameLv.get(param?.id ?? 0);
    if (!level) return null;
    const paths = [
      getModeViewPaths(this.mode.gameMode).hud,
      // Dragon War has two ground images instead of a map, and only the first one is needed at the start.
      level.lvPrefab?.split('|')[0],
      Cfg.RoleUnlock.tryGet(level.roleId ?? 0)[1]?.spine,
    ];
    return { title: getLevelName(level), assetPaths: paths.filter((asset) => asset !== undefined) };
  }
}
