import { component, type TouchEvent } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';
import { LevelHud } from '#game/module/smallModes/LevelHud';
import type { GuardsWorld } from '../game/GuardsWorld';

/** Degrees by which a finger may turn the guns and still count as a tap. */
const MAX_TAP_ANGLE = 8;

/** Turns all guns by one degree for each unit of a horizontal drag, and fires them when the finger is lifted. */
@component('M35_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M35_FightUIView extends LevelHud {
  /** Horizontal position in the fight at which the drag started. */
  startPos = 0;
  /**
   * Whether the player has dragged farther than a tap. A tap only shows the lines of aim, otherwise it would waste the
   * only shot.
   */
  private hasDragged = false;

  override get game(): GuardsWorld | null {
    return super.game as GuardsWorld | null;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    this.node.changeListener(on, 'touchstart', this.onTouchStart, this);
    this.node.changeListener(on, 'touchend', this.onTouchEnd, this);
    this.node.changeListener(on, 'touchcancel', this.onTouchEnd, this);
  }

  /** Turns all guns together with the tutorial hand. */
  override onUpdate(): void {
    const { finger } = this;
    if (finger?.parent?.active) this.game!.previewRotation(Math.round(finger.x));
  }

  onTouchStart({ location }: TouchEvent): void {
    this.startPos = Game.touchToGamePos(location).x;
    this.hasDragged = false;
    this.game?.startAiming();
  }

  override onTouchMove({ location }: TouchEvent): void {
    this.showSteeringHint(false);
    const angle = Math.round(Game.touchToGamePos(location).x - this.startPos);
    this.hasDragged ||= Math.abs(angle) > MAX_TAP_ANGLE;
    this.game?.aim(angle % 360);
  }

  onTouchEnd(): void {
    if (this.hasDragged) this.game?.fireAll();
  }
}
