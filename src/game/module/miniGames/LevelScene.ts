import { component, field, findClass, type GameTouchEvent } from '#engine';
import { getModeViewPaths } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { FightScene, SETTINGS_VIEW_PATH } from '#game/module/fight/FightScene';
import { Game } from '#game/module/fight/Game';
import type { ResultParam } from './LevelResult';
import type { LevelParam, LevelWorld } from './LevelWorld';

/**
 * The scene of a mini-game, or the base class of such a scene. It creates the level's world and opens the result
 * screen.
 */
@component('LevelScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class LevelScene<W extends LevelWorld = LevelWorld> extends FightScene<LevelParam | null> {
  declare game: W | null;
  /** Class name of the world. Only needed if no subclass overrides `createWorld`. */
  @field(String) world = '';
  /** Seconds between the end of the fight and the result screen. */
  protected readonly resultDelaySeconds: number = 0.5;
  private isResultPending = false;
  /** Path of the result screen. */
  private resultViewPath = '';

  protected createWorld(param: LevelParam): W {
    return new (findClass<W>(this.world)!)(param);
  }

  protected override get assetPathsNeededAfterFight(): string[] {
    return [...super.assetPathsNeededAfterFight, this.resultViewPath];
  }

  /** The fight begins when the map is loaded. Until then, only a black field would be visible. */
  protected override get isFieldComplete(): boolean {
    return this.game?.gameState !== Game.State.NONE;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_End, this.onOpenEndView, this);
    Notifier.changeListener(on, ListenID.Fight_Win, this.onFightWin, this);
    this.changeToch(on);
  }

  /** Does nothing by default, because the HUD above the scene handles the touches. */
  changeToch(_on: boolean): void {}

  onTouchMove({ delta }: GameTouchEvent): void {
    this.game?.handleDrag(delta.x);
  }

  onTouchEnd(): void {}

  override setInfo(): void {
    super.setInfo();
    this.isResultPending = false;
    this.resultViewPath = getModeViewPaths(Game.getCutMode()).result;
    const game = this.createWorld(this.param ?? {});
    this.game = game;
    game.loadMap(this.gameNode, () => this.startLevel(game));
  }

  /** Called when the level has been set up. */
  protected startLevel(game: W): void {
    UIManager.Open(
      getModeViewPaths(Game.getCutMode()).hud,
      MVC.openArgs().setIsNeedLoading(false).setRetryUntilLoaded(),
    );
    game.start();
  }

  override onClose(): void {
    super.onClose();
    UIManager.cancelOpening(this.resultViewPath);
  }

  onFightWin(): void {
    this.onOpenEndView(true);
  }

  /** Opens the result screen after a delay. Only the first call has an effect. */
  onOpenEndView(isWin = false): void {
    const { game } = this;
    if (!game || this.isResultPending) return;
    this.isResultPending = true;
    if (isWin) this.saveProgress(game);
    const resultParam = this.createResultViewParams(game, isWin);
    this.scheduleOnce(() => {
      game.cleanRewardView();
      // Puzzles continue while the settings are open.
      if (UIManager.isOpenOrLoading(SETTINGS_VIEW_PATH)) UIManager.Close(SETTINGS_VIEW_PATH);
      UIManager.Open(this.resultViewPath, MVC.openArgs().setParam(resultParam).setRetryUntilLoaded());
    }, this.resultDelaySeconds);
  }

  /** Called after a win, so that subclasses can save the player's progress. */
  protected saveProgress(_game: W): void {}

  protected createResultViewParams(game: W, isWin: boolean): ResultParam {
    return { isWin, cfg: game.miniGameCfg, defeatReason: game.defeatReason };
  }
}
