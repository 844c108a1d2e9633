import { component, host, Label, tween, Vec2 } from '#engine';
import { CallID } from '#game/CallID';
import { isFightHeld } from '#game/framework/fightHold';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from './Game';
import type { FightWorld } from './world/FightWorld';

/** Toasts by their kind: start, wave titles, a title of the mode's own, warnings. */
const TOASTS = [
  'ui/fight/GameTitleToast_Start',
  'ui/fight/GameTitleToast_1',
  'ui/fight/GameTitleToast_2',
  'ui/fight/GameTitleToast_3',
];

const SETTINGS = 'ui/setting/SettingView';
/** Milliseconds in which a second tap is the same one. */
const SAME_TAP = 1000;

/** Base of the HUDs of all modes: the world updates it in each running frame. */
@component('FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class FightUIView extends Pop {
  /** When the player paused the fight, and whether it ran until then. */
  private pausedAt = 0;
  private wasRunning = false;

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
   * The fight goes on when the settings have closed, or at the next tap if they don't come, as without a network. After its
   * end only the result leads on.
   */
  pauseGame(): void {
    const { game } = this;
    if (!game || game.isOver) return;
    const now = host.now();
    if (this.wasRunning && now - this.pausedAt > SAME_TAP && UIManager.callOff(SETTINGS)) {
      if (!isFightHeld()) Notifier.send(ListenID.Fight_SetPause, false);
      return;
    }
    if (UIManager.isAsked(SETTINGS)) return;
    this.pausedAt = now;
    this.wasRunning = game.gameState === Game.State.START;
    Notifier.send(ListenID.Fight_SetPause, true);
    UIManager.OpenInQueue(SETTINGS, MVC.openArgs().setMustCome());
  }

  /** A title that drops in over the fight, and leaves by itself. */
  async showGameToast(kind: number, text = ''): Promise<void> {
    const path = TOASTS[kind];
    if (!path) return;
    // The loader has said what is missing.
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
