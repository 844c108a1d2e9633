import { Component, component, field } from '#engine';
import { Game } from '#game/module/fight/Game';

/** A wall that moves from side to side while the fight is running. */
@component('MovingWall')
export class MovingWall extends Component {
  @field(Number) moveDis = 100;
  /** Seconds from one end of the movement to the other. */
  @field(Number) moveTime = 1;

  override onLoad(): void {
    const { node, moveDis, moveTime } = this;
    const initialX = node.x;
    node.x = initialX - moveDis;
    Game.tween(node)
      .to(moveTime, { x: initialX + moveDis })
      .to(moveTime, { x: initialX - moveDis })
      .union()
      .repeatForever()
      .start();
  }
}
