import { Component, component, field, Node } from '#engine';
import { Game } from '#game/module/fight/Game';

/** A door that keeps sliding open and shut during the fight. */
@component('M36_telescopic_wall')
export class M36_telescopic_wall extends Component {
  /** -1 if the door opens to the left, 1 if it opens to the right. */
  @field(Number) moveFlag = 1;
  /** Seconds that the door takes to slide open or shut. */
  @field(Number) moveTime = 1;
  /** Seconds that the door stays open. */
  @field(Number) closeTime = 1;
  /** Seconds that the door stays shut. */
  @field(Number) openTime = 1;
  /** The part of the door that slides. The door is shut when the part's x is 0. */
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
