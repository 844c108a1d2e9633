import { getModeViewPaths, type Mode } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { waitForLoadingScreen } from '#game/module/loading/waitForLoadingScreen';
import { NodePool } from '#game/module/pool/NodePool';
import { CARD_CHOICE_VIEW_PATH } from './buff/cards';
import { Game } from './Game';

/**
 * Seconds between closing the old scene and opening the new scene. A view must be closed completely before it can open
 * again.
 */
const SCENE_REOPEN_DELAY_SECONDS = 0.1;

export interface LoadingScreenContent {
  title: string;
  /** Paths of the assets that must be loaded before the field becomes visible. */
  assetPaths: readonly string[];
}

/**
 * Covers the field with the loading screen, and preloads the assets that are needed before the field becomes visible.
 * `args` are those of the fight's scene, which then only appears when it is covered.
 */
export function preloadFightBehindLoadingScreen(
  { title, assetPaths }: LoadingScreenContent,
  args: MVC.OpenArgs,
): void {
  Notifier.send(ListenID.Game_StartLoadMap, title);
  args.setPreloadPaths(assetPaths).setWaitFor(waitForLoadingScreen());
  for (const asset of assetPaths) Manager.loader.preloadRes(asset);
}

/**
 * Opens and closes the fights of a mode, each behind a loading screen. The controllers of all modes extend this class
 * and exist for as long as the game is open. They are part of the initial download, so they must not import worlds or
 * views.
 */
export abstract class ModeController<
  M extends MVC.BaseModel & { readonly gameMode: Mode },
> extends MVC.MController<M> {
  /** Arguments of the latest fight. A replay uses them again. */
  protected oldArgs = MVC.openArgs();
  /** Seconds between two fights, during which the loading screen is displayed. */
  protected readonly transitionSeconds: number = 1;
  /** Incremented whenever a fight is opened or closed, so that a delayed callback can tell that it is outdated. */
  private latestTransitionId = 0;

  constructor(model: M) {
    super();
    this.setup(model);
    this.changeListener(true);
  }

  get cutMode(): Mode {
    return Game.getCutMode();
  }

  protected get isCurrentMode(): boolean {
    return this.cutMode === this.mode.gameMode;
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Game_Load, this.onOpenGame, this);
    Notifier.changeListener(on, ListenID.Game_Replay, this.onReplay, this);
    Notifier.changeListener(on, ListenID.Game_NextLV, this.onNextLV, this);
    Notifier.changeListener(on, ListenID.Fight_BackToMain, this.backToMain, this);
  }

  /**
   * Returns the title and the assets of the loading screen for a level, or null if there is no such level. In that case
   * the fight itself reports the error.
   */
  protected abstract getLoadingScreenContent(args: MVC.OpenArgs): LoadingScreenContent | null;

  onOpenGame(mode: Mode, args: MVC.OpenArgs): void {
    if (mode !== this.mode.gameMode) return;
    this.latestTransitionId++;
    this.oldArgs = args;
    this.preloadFight(args);
    UIManager.Open(getModeViewPaths(mode).scene, args.setIsNeedLoading(false).setNodeGroup(0));
  }

  onReplay(): void {
    if (this.isCurrentMode) this.replaceFight(this.oldArgs);
  }

  onNextLV(args: MVC.OpenArgs): void {
    if (this.isCurrentMode) this.replaceFight(args, () => NodePool.clear());
  }

  /** Closes the fight. The lobby then reappears by itself. */
  backToMain(): void {
    if (!this.isCurrentMode) return;
    this.latestTransitionId++;
    this.closeGame();
    NodePool.clear();
  }

  /** Closes the views of the fight. The scene is closed last, which also ends the fight's world. */
  closeGame(): void {
    Notifier.send(ListenID.Fight_SetPause, true);
    const { hud, result, scene } = getModeViewPaths(this.mode.gameMode);
    for (const view of [CARD_CHOICE_VIEW_PATH, hud, result, scene])
      if (UIManager.isOpenOrLoading(view)) UIManager.Close(view);
  }

  private preloadFight(args: MVC.OpenArgs): void {
    const loadingScreen = this.getLoadingScreenContent(args);
    if (loadingScreen) preloadFightBehindLoadingScreen(loadingScreen, args);
  }

  /**
   * Replaces the current fight. The old field stays behind the loading screen until just before the new field opens.
   */
  private replaceFight(args: MVC.OpenArgs, cleanUp = () => {}): void {
    const transitionNumber = ++this.latestTransitionId;
    Notifier.send(ListenID.Fight_SetPause, true);
    // End the fight for good. Otherwise it would continue as soon as the player closes the view in which the change was
    // requested.
    Game.mgr?.gameEnd();
    // Remove cards and rewards that are still in the queue. Otherwise they would open in the next fight or in the
    // lobby.
    Game.mgr?.cleanRewardView();
    this.preloadFight(args);
    // The player may have left the fight in the meantime.
    const isLatest = () => transitionNumber === this.latestTransitionId;
    Time.delay(this.transitionSeconds - SCENE_REOPEN_DELAY_SECONDS, () => {
      if (!isLatest()) return;
      this.closeGame();
      cleanUp();
      // Don't start this timer earlier, because both timers could then end in the same long frame.
      Time.delay(SCENE_REOPEN_DELAY_SECONDS, () => {
        if (isLatest()) Notifier.send(ListenID.Game_Load, this.mode.gameMode, args);
      });
    });
  }
}
