import { Component, component, field } from '#engine';
import { Game } from '#game/module/fight/Game';

/** A wall that moves to both sides of its original position while the fight is running. */
@component('MovingWall')
export class MovingWall extends Component {
  @field(Number) moveDis = 100;
  /** Seconds from one end to the other. */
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
