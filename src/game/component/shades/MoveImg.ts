import { Component, component, field, Sprite, Vec2 } from '#engine';
import { Game } from '#game/module/fight/Game';

/** How far the picture wanders for each step of the hero, in picture sizes. */
const WANDER = 0.00049;

/** A picture over the whole ground: it stands around the hero, and shows another part of itself wherever he is. */
@component('MoveImg')
export class MoveImg extends Component {
  /** Frames between two looks for him. */
  @field(Number) refreshFrequency = 20;
  private frames = 0;
  private readonly dir = new Vec2();

  override update(): void {
    const { mgr } = Game;
    if (mgr?.gameState !== Game.State.START) return;
    this.frames++;
    const hero = mgr.mainRole?.node;
    if (this.frames <= this.refreshFrequency || !hero) return;
    this.frames = 0;
    this.node.setPosition(hero.x, hero.y);
    this.dir.setVal(WANDER * hero.x, -WANDER * hero.y);
    this.getComponent(Sprite)?.getMaterial(0).setProperty('dir', this.dir);
  }
}
