import { Animation, component, field } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { Game } from '#game/module/fight/Game';

/** Frame animation that takes over the fight's speed each time it is enabled. */
@component('GameAnimi')
export class GameAnimi extends Animation {
  @field(GameSeting.TweenType) type = GameSeting.TweenType.Game;

  set(type: GameSeting.TweenType): this {
    this.type = type;
    return this;
  }

  override onEnable(): void {
    super.onEnable();
    const world = Game.mgr;
    if (this.type === GameSeting.TweenType.Game && world && this.defaultClip) {
      this.defaultClip.speed = world.gameSpeed;
    }
    this.play();
  }
}
