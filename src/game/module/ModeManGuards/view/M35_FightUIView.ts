import { component, type GameTouchEvent } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';
import { LevelHud } from '#game/module/miniGames/LevelHud';
import type { GunmenWorld } from '../game/GunmenWorld';

/**
 * A touch counts as a tap if it turns the guns by no more than this many degrees, because fingers often slip. All
 * levels need larger angles.
 */
const DRAG_THRESHOLD_DEGREES = 30;

/**
 * Lets the player turn all guns by dragging sideways, one degree for each unit of distance. The guns fire when the
 * player lifts the finger.
 */
@component('M35_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M35_FightUIView extends LevelHud {
  /** X position where the drag started, in field coordinates. */
  startPos = 0;
  /**
   * Whether the player has dragged far enough to fire. A tap only shows the aiming lines, because the player has only
   * one shot.
   */
  private hasDragged = false;

  override get game(): GunmenWorld | null {
    return super.game as GunmenWorld | null;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    this.node.changeListener(on, 'touchstart', this.onTouchStart, this);
    this.node.changeListener(on, 'touchend', this.onTouchEnd, this);
    this.node.changeListener(on, 'touchcancel', this.onTouchEnd, this);
  }

  /** Before the first touch, turns all guns together with the tutorial hand. */
  override onUpdate(): void {
    const { finger } = this;
    if (finger?.parent?.active) this.game!.demonstrateAiming(Math.round(finger.x));
  }

  onTouchStart({ location }: GameTouchEvent): void {
    this.startPos = Game.touchToGamePos(location).x;
    this.hasDragged = false;
    this.game?.startAiming();
  }

  override onTouchMove({ location }: GameTouchEvent): void {
    this.setSteeringHintVisible(false);
    const angle = Math.round(Game.touchToGamePos(location).x - this.startPos);
    this.hasDragged ||= Math.abs(angle) > DRAG_THRESHOLD_DEGREES;
    this.game?.aimAllGuns(angle % 360);
  }

  onTouchEnd(): void {
    if (this.hasDragged) this.game?.fireAllGuns();
  }
}
