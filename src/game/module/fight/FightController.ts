import { CallID } from '#game/CallID';
import { getModeViewPaths } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier, PriorHighest } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { waitForLoadingScreen } from '#game/module/loading/waitForLoadingScreen';
import { NodePool } from '#game/module/pool/NodePool';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { FightModel } from './FightModel';
import { Game } from './Game';

const MORE_GAMES_VIEW_PATH = 'ui/setting/MoreGamesView';

/**
 * Stores which mode is being played, and resets everything that fights share.
 *
 * Create this controller before the controllers of the modes. Listeners with the same priority are called in reverse
 * order, so the modes can still check the current mode when a fight ends.
 */
export class FightController extends MVC.MController<FightModel> {
  constructor() {
    super();
    this.setup(FightModel.getInstance());
    this.changeListener(true);
  }

  override get classname(): string {
    return 'FightController';
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Game_Load, this.onLoad, this, PriorHighest);
    Notifier.changeListener(on, ListenID.Game_Replay, this.onReplay, this);
    Notifier.changeListener(on, ListenID.Fight_BackToMain, this.onReturnToLobby, this);
    Notifier.changeListener(on, ListenID.Fight_End, this.onFightEnd, this);
    Notifier.changeListener(on, ListenID.Fight_Win, this.onFightWon, this);
    Notifier.changeCall(on, CallID.Fight_GetCutMode, this.getCutMode, this);
    Notifier.changeCall(on, CallID.Fight_GetKnapsackMgr, this.getKnapsackMgr, this);
  }

  private getCutMode(): Game.Mode {
    return this.mode.cutMode;
  }

  private getKnapsackMgr(name: string): KnapsackVo.Mgr | undefined {
    return KnapsackVo.KMap.get(name);
  }

  private onLoad(mode: Game.Mode): void {
    // Opening a fight ends the fight that is still running or loading.
    if (Game.mgr) Notifier.send(ListenID.Fight_BackToMain);
    else UIManager.cancelOpening(getModeViewPaths(this.mode.cutMode).scene);
    this.mode.cutMode = mode;
    if (UIManager.isOpenOrLoading(MORE_GAMES_VIEW_PATH)) void this.closeMoreGames();
  }

  /** Closes the mini-game menu when the loading screen covers it. Otherwise, the lobby behind it would flash up. */
  private async closeMoreGames(): Promise<void> {
    // The mode's own listener of `Game_Load`, which is called after this one, requests the loading screen.
    await null;
    await waitForLoadingScreen();
    if (UIManager.isOpenOrLoading(MORE_GAMES_VIEW_PATH)) UIManager.Close(MORE_GAMES_VIEW_PATH);
  }

  private onReplay(): void {
    NodePool.clear();
  }

  private onReturnToLobby(): void {
    this.mode.cutMode = Game.Mode.NONE;
    Game.setGameSpeed(1);
    NodePool.clear();
    Manager.restoreGroupMatrix();
  }

  private onFightEnd(isWin?: boolean): void {
    this.reportFightEnd(isWin ? 'gameWin' : 'gameFail');
  }

  private onFightWon(): void {
    this.reportFightEnd('gameWin');
  }

  private reportFightEnd(scene: string): void {
    Game.setGameSpeed(1);
    Game.mgr?.sendEvent(scene);
  }
}
