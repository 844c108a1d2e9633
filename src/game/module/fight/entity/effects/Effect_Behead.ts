import { component } from '#engine';
import { Game } from '#game/module/fight/Game';
import { GameEffect } from './GameEffect';

/** The effect of an execution, which immediately kills an entity that has few hit points left. */
@component('Effect_Behead')
export class Effect_Behead extends GameEffect {
  override init(): void {
    super.init();
    this.deadTime = 1;
    Game.tween(this.node)
      .set({ scale: 0, opacity: 255 })
      .to(0.05, { scale: Game.random(15, 20) / 10 })
      .by(0.5, { y: 100 })
      .to(0.1, { scale: 0, opacity: 0 })
      .call(() => this.setDead())
      .start();
  }
}
