import { Component, component, field } from '#engine';
import { GameSeting } from '#game/GameSeting';

/** Defines whether the timers of its node pause together with the fight. The game doesn't use it yet. */
@component('GameScheduler')
export class GameScheduler extends Component {
  @field(GameSeting.TweenType) type = GameSeting.TweenType.Game;

  setType(type: GameSeting.TweenType): this {
    this.type = type;
    return this;
  }
}
