import { Component, component, field, Label } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { PickUpBulletsWorld } from '../game/PickUpBulletsWorld';

/** A mouth that disappears after it has swallowed `num` bullets. */
@component('MPUBEatWall')
export class MPUBEatWall extends Component {
  @field(Label) myLabel: Label | null = null;
  @field(Number) num = 100;

  get game(): PickUpBulletsWorld | null {
    return Game.mgr as PickUpBulletsWorld | null;
  }

  override start(): void {
    this.updateCountLabel();
  }

  /** Called when the mouth swallows a bullet. */
  eat(): void {
    this.num--;
    this.updateCountLabel();
    if (this.num <= 0) this.node.getChildByName('Eat')?.setActive(false);
  }

  private updateCountLabel(): void {
    if (this.myLabel) this.myLabel.string = `-${this.num}`;
  }
}
