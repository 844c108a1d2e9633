import { Cfg } from '#game/config/Cfg';
import type { Mode } from '#game/config/modes';
import { viewsOf } from '#game/config/modes';
import type { MVC } from '#game/framework/MVC';
import { type Curtain, ModeController } from '#game/module/fight/ModeController';
import { nameOf } from '#game/module/moreGames/look';
import type { LevelParam } from './LevelWorld';

/** The door of a small mode, whose levels are rows of `MiniGameLv`. */
export abstract class LevelController<
  M extends MVC.BaseModel & { readonly gameMode: Mode },
> extends ModeController<M> {
  protected override curtainFor({ param }: MVC.OpenArgs<LevelParam | null>): Curtain | null {
    const level = Cfg.MiniGameLv.get(param?.id ?? 0);
    if (!level) return null;
    const sights = [
      viewsOf(this.mode.gameMode).hud,
      level.lvPrefab,
      Cfg.RoleUnlock.tryGet(level.roleId ?? 0)[1]?.spine,
    ];
    return { title: nameOf(level), sights: sights.filter((sight) => sight !== undefined) };
  }
}
