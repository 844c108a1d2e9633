import { Component, component, field, Label } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { PickUpWorld } from '../game/PickUpWorld';

/** Swallows pieces until it has had enough. */
@component('MPUBEatWall')
export class MPUBEatWall extends Component {
  @field(Label) myLabel: Label | null = null;
  @field(Number) num = 100;

  get game(): PickUpWorld | null {
    return Game.mgr as PickUpWorld | null;
  }

  override start(): void {
    this.showRest();
  }

  /** A piece has touched the mouth. */
  eat(): void {
    this.num--;
    this.showRest();
    if (this.num <= 0) this.node.getChildByName('Eat')?.setActive(false);
  }

  private showRest(): void {
    if (this.myLabel) this.myLabel.string = `-${this.num}`;
  }
}
