import { component, Label, platform, tween, Vec2 } from '#engine';
import { CallID } from '#game/CallID';
import { isFightPausedByView } from '#game/framework/fightPause';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { SETTINGS_VIEW_PATH } from './FightScene';
import { Game } from './Game';
import type { FightWorld } from './world/FightWorld';

/**
 * Paths of the toast prefabs. The index is the type of the toast: 0 is the start, 1 a new wave, 2 a title that the mode
 * defines, and 3 a warning.
 */
const TOAST_PREFAB_PATHS = [
  'ui/fight/GameTitleToast_Start',
  'ui/fight/GameTitleToast_1',
  'ui/fight/GameTitleToast_2',
  'ui/fight/GameTitleToast_3',
];

/** Taps within this number of milliseconds after the first tap are ignored. */
const MIN_MS_BETWEEN_PAUSE_TAPS = 1000;

/** Base class for the HUDs of all modes. The world updates the HUD every frame while the fight is running. */
@component('FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class FightUIView extends Pop {
  /** Time in milliseconds at which the player paused the fight. */
  private pauseTimestamp = 0;
  private wasRunningBeforePause = false;

  get game(): FightWorld | null {
    return Game.mgr;
  }

  override onLoad(): void {
    if (this.game) this.game.uiView = this;
  }

  override onDestroy(): void {
    if (this.game?.uiView === this) this.game.uiView = null;
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Fight_ShowGameTips, this.showGameToast, this);
    Notifier.changeCall(on, CallID.View_GetFightUIView, this.getFightUIView, this);
  }

  getFightUIView(): this {
    return this;
  }

  /**
   * Pauses the fight and opens the settings. The fight continues when the settings are closed. If they can't be loaded,
   * for example offline, the fight continues at the next tap. Does nothing after the end of the fight, because the
   * player then leaves through the result view.
   */
  pauseGame(): void {
    const { game } = this;
    if (!game || game.isOver) return;
    const now = platform.now();
    if (
      this.wasRunningBeforePause &&
      now - this.pauseTimestamp > MIN_MS_BETWEEN_PAUSE_TAPS &&
      UIManager.cancelOpening(SETTINGS_VIEW_PATH)
    ) {
      if (!isFightPausedByView()) Notifier.send(ListenID.Fight_SetPause, false);
      return;
    }
    if (UIManager.isOpenOrLoading(SETTINGS_VIEW_PATH)) return;
    this.pauseTimestamp = now;
    this.wasRunningBeforePause = game.gameState === Game.State.START;
    Notifier.send(ListenID.Fight_SetPause, true);
    UIManager.OpenInQueue(SETTINGS_VIEW_PATH, MVC.openArgs().setRetryUntilLoaded());
  }

  /** Shows a title that drops in over the fight and disappears by itself. */
  async showGameToast(type: number, text = ''): Promise<void> {
    const path = TOAST_PREFAB_PATHS[type];
    if (!path) return;
    // Ignore the error, because the loader has already logged it.
    const toast = await Manager.loader.loadPrefab(path).catch(() => null);
    if (!toast) return;
    if (!this.isValid) return toast.destroy();
    const label = toast.getComByChild(Label);
    if (label && text) label.string = text;
    const y = 0.15 * this.node.height;
    toast.setAttribute({ parent: this.node, scale: 0, position: new Vec2(0, y), opacity: 255 });
    tween(toast)
      .by(0.2, { y: -100, scale: 1.2 })
      .to(0.2, { scale: 1 })
      .delay(1)
      .by(0.3, { y: 100, opacity: -255 })
      .destroySelf()
      .start();
  }
}
