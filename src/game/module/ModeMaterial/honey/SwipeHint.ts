import { Component, component, field, Node, tween } from '#engine';

/** Half of the way that the hand goes. */
const REACH = 320;

/** A hand that draws a line from one side to the other, over and over. */
@component('SwipeHint')
export class SwipeHint extends Component {
  @field(Node) finger!: Node;
  /** Grows from its left end. */
  @field(Node) trace!: Node;

  override onEnable(): void {
    const { finger, trace } = this;
    tween(finger)
      .stopLast()
      .set({ x: -REACH, opacity: 0 })
      .to(0.2, { opacity: 255 })
      .to(1, { x: REACH }, { easing: 'sineInOut' })
      .to(0.2, { opacity: 0 })
      .delay(0.6)
      .union()
      .repeatForever()
      .start();
    tween(trace)
      .stopLast()
      .set({ x: -REACH, width: 0, opacity: 255 })
      .delay(0.2)
      .to(1, { width: 2 * REACH }, { easing: 'sineInOut' })
      .to(0.3, { opacity: 0 })
      .delay(0.5)
      .union()
      .repeatForever()
      .start();
  }
}
