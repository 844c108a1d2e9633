import { component } from '#engine';
import { Game } from '#game/module/fight/Game';
import { GameEffect } from './GameEffect';

/** A spark where an entity was hit. */
@component('Effect_Behit')
export class Effect_Behit extends GameEffect {
  override init(): void {
    super.init();
    this.deadTime = 1;
    const { node } = this;
    const { scale } = node;
    Game.tween(node)
      .set({ angle: Game.random(0, 360), scale: 0, opacity: 255 })
      .to(0.05, { scale })
      .parallel(Game.tween(node).by(0.2, { angle: 10 }), Game.tween(node).to(0.2, { scale: 0, opacity: 0 }))
      .call(() => this.setDead())
      .start();
  }
}
