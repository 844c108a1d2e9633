/*
 * Connects the chapter model to the rest of the game. Constructing the controller publishes the
 * model as `Manager.challenges`; the login event then makes the model create its saved records,
 * and a registered call hands out the level progress. It also supplies the loading screen's title
 * and assets, and closes a leftover choice view when a fight closes.
 */
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import type { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { type LoadingScreenContent, ModeController } from '#game/module/fight/ModeController';
import type { Level } from '#game/vo/Level';
import type { ChapterParam } from './game/ChapterWorld';
import { getBattlefieldAssetPaths, getLevelTitle, HERO_OR_WEAPON_CHOICE_VIEW_PATH } from './levelInfo';
import { ModeChainsModel } from './ModeChainsModel';

/** Opens chapter fights. Other parts of the game use this controller to access the player's chapter progress. */
export class ModeChainsController extends ModeController<ModeChainsModel> {
  constructor() {
    super(ModeChainsModel.instance);
    Manager.challenges = this.mode;
  }

  override get classname(): string {
    return 'ModeChainsController';
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Login_Finish, this.loginFinish, this);
    Notifier.changeCall(on, CallID.Game_GetLeverVo, this.game_GetLeverVo, this);
  }

  protected override getLoadingScreenContent({
    param,
  }: MVC.OpenArgs<ChapterParam | null>): LoadingScreenContent | null {
    // A missing parameter looks up level 0; an ID without a row in the table gives null instead of
    // content.
    const level = Cfg.BagModeLv.get(param?.id ?? 0);
    return level ? { title: getLevelTitle(level), assetPaths: getBattlefieldAssetPaths(level) } : null;
  }

  override closeGame(): void {
    // The choice view may still be loading, so the check covers that state as well as an open
    // view.
    if (UIManager.isOpenOrLoading(HERO_OR_WEAPON_CHOICE_VIEW_PATH))
      UIManager.Close(HERO_OR_WEAPON_CHOICE_VIEW_PATH);
    super.closeGame();
  }

  private loginFinish(): void {
    this.mode.loginFinish();
  }

  /**
   * Returns undefined until the login event has made the model create its records, so callers must
   * allow for that.
   */
  private game_GetLeverVo(): Level.Mgr | undefined {
    return this.mode.levelVo;
  }
}
