import { Component, component, field, Node } from '#engine';
import { Game } from '#game/module/fight/Game';

/** A door that slides open and shut, as long as the fight runs. */
@component('M36_telescopic_wall')
export class M36_telescopic_wall extends Component {
  /** -1 = it opens to the left, 1 = to the right. */
  @field(Number) moveFlag = 1;
  /** Seconds that it takes to slide, stays open, and stays shut. */
  @field(Number) moveTime = 1;
  @field(Number) closeTime = 1;
  @field(Number) openTime = 1;
  /** Shut at x 0. */
  @field(Node) moveNode!: Node;

  override onLoad(): void {
    const { moveNode, moveFlag, moveTime, closeTime, openTime } = this;
    Game.tween(moveNode)
      .delay(openTime)
      .to(moveTime, { x: moveNode.width * moveFlag })
      .delay(closeTime)
      .to(moveTime, { x: 0 })
      .union()
      .repeatForever()
      .start();
  }
}
