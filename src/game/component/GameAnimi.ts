import { Animation, component, field } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { Game } from '#game/module/fight/Game';

/** A frame animation that plays at the fight's speed. It reads the speed each time it is enabled. No prefab uses it. */
@component('GameAnimi')
export class GameAnimi extends Animation {
  @field(GameSeting.TweenType) type = GameSeting.TweenType.Game;

  set(type: GameSeting.TweenType): this {
    this.type = type;
    return this;
  }

  override onEnable(): void {
    super.onEnable();
    this.speed = (this.type === GameSeting.TweenType.Game && Game.mgr?.gameSpeed) || 1;
    this.play();
  }
}
