import { component, director, field, Node } from '#engine';
import { endFightPause, pauseFight } from '#game/framework/fightPause';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { isDialogOpen } from '#game/sdk/QuorinSdk/adapter/common/pauseFightsDuringDialog';
import type { OrganismBase } from './entity/OrganismBase';
import { Game } from './Game';
import type { FightWorld } from './world/FightWorld';

export const SETTINGS_VIEW_PATH = 'ui/setting/SettingView';

/**
 * Seconds until the assets for the end of the fight are preloaded. By then, the fight has loaded everything that it
 * needs at the start, including the first cards.
 */
const SECONDS_UNTIL_FIGHT_END_PRELOAD = 8;

/**
 * Longer frames are treated as frames of normal length. They occur, for example, after the player has switched to
 * another app.
 */
const MAX_FRAME_SECONDS = 0.3;

/**
 * After this number of seconds, the loading screen disappears even if the field isn't complete, for example because the
 * network has failed.
 */
const MAX_SECONDS_UNTIL_FIELD_IS_VISIBLE = 2;

/** Base class for the scenes of all modes. A scene owns the world of the fight and updates it every frame. */
@component('FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class FightScene<Param = unknown> extends MVC.BaseView<Param> {
  /** Parent of the fight's layers. */
  @field(Node) gameNode!: Node;
  /** Parent of everything that the scene displays outside the fight's layers. */
  @field(Node) gameUiNode!: Node;
  game: FightWorld | null = null;
  /** Path of the view that offers to revive the hero. Empty in modes without such an offer. */
  protected readonly reviveViewPath: string = '';
  /** Whether the hero died while the fight was paused. The revive offer then waits until the fight continues. */
  private isReviveOfferPending = false;

  get role(): OrganismBase | null {
    return this.game?.mainRole ?? null;
  }

  /**
   * Paths of the assets that are needed to end or leave the fight. They are preloaded during the fight, because the
   * player may be offline at its end.
   */
  protected get assetPathsNeededAfterFight(): string[] {
    return [SETTINGS_VIEW_PATH, ...(this.reviveViewPath ? [this.reviveViewPath] : [])];
  }

  /** Whether the field looks as it should when the player first sees it. */
  protected get isFieldComplete(): boolean {
    return true;
  }

  /**
   * Whether an ad or a dialog of the platform covers the game, or the player is waiting for something that is still
   * loading, such as the HUD or the cards.
   */
  private get isInterrupted(): boolean {
    return !!Manager.AD?.isVideoIng || isDialogOpen() || UIManager.isBlockedByLoading;
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Fight_AddSkill, this.addSkill, this);
    Notifier.changeListener(on, ListenID.Fight_AddBuff, this.addBuff, this);
    Notifier.changeListener(on, ListenID.Fight_OpenReliveView, this.onOpenReliveView, this);
    Notifier.changeListener(on, ListenID.Fight_OnGameState, this.onGameState, this);
  }

  /** Destroys the previous world. Modes override this method to create their own world. */
  override setInfo(): void {
    this.destroyWorld();
    this.isReviveOfferPending = false;
  }

  override onShowFinish(): void {
    this.revealField();
    this.scheduleOnce(this.preloadFightEndAssets, SECONDS_UNTIL_FIGHT_END_PRELOAD);
  }

  override onHide(): void {
    this.destroyWorld();
  }

  override onClose(): void {
    this.unscheduleAllCallbacks();
    // The player may have left through the settings, which can open above the revive offer.
    if (UIManager.isOpenOrLoading(this.reviveViewPath)) UIManager.Close(this.reviveViewPath);
  }

  override update(dt: number): void {
    if (this.game && !this.isInterrupted) this.updateFight(dt);
  }

  /** Updates the fight. Not called while it is interrupted. */
  protected updateFight(dt: number): void {
    const seconds = dt > MAX_FRAME_SECONDS ? 1 / director.frameRate : dt;
    this.game!.onUpdate(seconds * this.game!.gameSpeed);
  }

  addSkill(id: number): void {
    this.role?.addSkill(id);
  }

  addBuff(id: number): void {
    this.role?.addBuff(id);
  }

  onOpenReliveView(): void {
    const { game, reviveViewPath } = this;
    // A bullet may still kill the hero after the fight has been decided. By then it is too late to revive him.
    if (!reviveViewPath || !game || game.isOver) return;
    if (game.gameState === Game.State.PAUSE) {
      this.isReviveOfferPending = true;
      return;
    }
    pauseFight(this);
    game.cleanRewardView();
    const args = MVC.openArgs().setOpenCallback(() => endFightPause(this));
    UIManager.Open(reviveViewPath, args.setRetryUntilLoaded());
  }

  /** Removes the loading screen as soon as the field is complete. */
  private revealField(deadline = Time.time + MAX_SECONDS_UNTIL_FIELD_IS_VISIBLE): void {
    if (this.isFieldComplete || Time.time > deadline) Notifier.send(ListenID.Game_EndLoadMap);
    else this.scheduleOnce(() => this.revealField(deadline));
  }

  private onGameState(state: Game.State): void {
    if (state !== Game.State.START || !this.isReviveOfferPending) return;
    this.isReviveOfferPending = false;
    // Wait for the next frame, because the fight is still being resumed and can't be paused for the offer yet.
    this.scheduleOnce(() => this.onOpenReliveView());
  }

  private preloadFightEndAssets(): void {
    // A file that fails to load now is requested again when it is needed.
    for (const path of this.assetPathsNeededAfterFight)
      Manager.loader.loadAndKeepInMemory(path).catch(() => {});
  }

  private destroyWorld(): void {
    this.game?.destroy();
    this.game = null;
  }
}
