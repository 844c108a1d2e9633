import { Cfg } from '#game/config/Cfg';
import type { Mode } from '#game/config/modes';
import { getModeViews } from '#game/config/modes';
import type { MVC } from '#game/framework/MVC';
import { type LoadingScreen, ModeController } from '#game/module/fight/ModeController';
import { getLevelName } from '#game/module/moreGames/levelDisplay';
import type { LevelParam } from './LevelWorld';

/** Base class of the controllers of the mini-games. Their levels are rows of the table `MiniGameLv`. */
export abstract class LevelController<
  M extends MVC.BaseModel & { readonly gameMode: Mode },
> extends ModeController<M> {
  protected override getLoadingScreen({ param }: MVC.OpenArgs<LevelParam | null>): LoadingScreen | null {
    const level = Cfg.MiniGameLv.get(param?.id ?? 0);
    if (!level) return null;
    const paths = [
      getModeViews(this.mode.gameMode).hud,
      level.lvPrefab,
      Cfg.RoleUnlock.tryGet(level.roleId ?? 0)[1]?.spine,
    ];
    return { title: getLevelName(level), assets: paths.filter((asset) => asset !== undefined) };
  }
}
