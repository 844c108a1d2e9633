import { component, type TouchEvent } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';
import { LevelHud } from '#game/module/smallModes/LevelHud';
import type { GuardsWorld } from '../game/GuardsWorld';

/** Degrees by which a finger may turn the guns while it only taps. */
const TAP = 8;

/** Turns all guns by a degree for each unit of a sideways drag, and lets them fire when the finger leaves. */
@component('M35_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M35_FightUIView extends LevelHud {
  /** Where the drag began, in the fight. */
  startPos = 0;
  /** A tap shows the lines. It would lose the only shot of somebody who hasn't aimed yet. */
  private hasAimed = false;

  override get game(): GuardsWorld | null {
    return super.game as GuardsWorld | null;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    this.node.changeListener(on, 'touchstart', this.onTouchStart, this);
    this.node.changeListener(on, 'touchend', this.onTouchEnd, this);
    this.node.changeListener(on, 'touchcancel', this.onTouchEnd, this);
  }

  /** All guns turn with the hand that shows how. */
  override onUpdate(): void {
    const { finger } = this;
    if (finger?.parent?.active) this.game!.showTurn(Math.round(finger.x));
  }

  onTouchStart({ location }: TouchEvent): void {
    this.startPos = Game.touchToGamePos(location).x;
    this.hasAimed = false;
    this.game?.beginAim();
  }

  override onTouchMove({ location }: TouchEvent): void {
    this.teach(false);
    const turn = Math.round(Game.touchToGamePos(location).x - this.startPos);
    this.hasAimed ||= Math.abs(turn) > TAP;
    this.game?.aim(turn % 360);
  }

  onTouchEnd(): void {
    if (this.hasAimed) this.game?.release();
  }
}
