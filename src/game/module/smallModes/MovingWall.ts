import { Component, component, field } from '#engine';
import { Game } from '#game/module/fight/Game';

/** Sweeps to both sides of where it was put, as long as the fight runs. */
@component('MovingWall')
export class MovingWall extends Component {
  @field(Number) moveDis = 100;
  /** Seconds from one end to the other. */
  @field(Number) moveTime = 1;

  override onLoad(): void {
    const { node, moveDis, moveTime } = this;
    const home = node.x;
    node.x = home - moveDis;
    Game.tween(node)
      .to(moveTime, { x: home + moveDis })
      .to(moveTime, { x: home - moveDis })
      .union()
      .repeatForever()
      .start();
  }
}
