import { Component, component, field } from '#engine';
import { GameSeting } from '#game/GameSeting';

/** Declares whether the timers of its node belong to the fight. */
@component('GameScheduler')
export class GameScheduler extends Component {
  @field(GameSeting.TweenType) type = GameSeting.TweenType.Game;

  setType(type: GameSeting.TweenType): this {
    this.type = type;
    return this;
  }
}
