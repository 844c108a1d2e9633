import { Component, component, field, Sprite, Vec2 } from '#engine';
import { Game } from '#game/module/fight/Game';

/** How far the image shifts per pixel that the hero moves, as a fraction of the image's size. */
const TEXTURE_SHIFT_PER_PIXEL = 0.00049;

/**
 * An image that seems to cover the whole map. In fact, it follows the hero and shifts its texture. No prefab uses it.
 */
@component('MoveImg')
export class MoveImg extends Component {
  /** Number of frames between two updates. */
  @field(Number) refreshFrequency = 20;
  private framesSinceRefresh = 0;
  private readonly textureOffset = new Vec2();

  override update(): void {
    const { mgr } = Game;
    if (mgr?.gameState !== Game.State.START) return;
    this.framesSinceRefresh++;
    const hero = mgr.mainRole?.node;
    if (this.framesSinceRefresh <= this.refreshFrequency || !hero) return;
    this.framesSinceRefresh = 0;
    this.node.setPosition(hero.x, hero.y);
    this.textureOffset.setVal(TEXTURE_SHIFT_PER_PIXEL * hero.x, -TEXTURE_SHIFT_PER_PIXEL * hero.y);
    this.getComponent(Sprite)?.getMaterial(0).setProperty('dir', this.textureOffset);
  }
}
