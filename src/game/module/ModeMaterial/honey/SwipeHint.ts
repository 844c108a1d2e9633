import { Component, component, field, Node, tween } from '#engine';

/** Half of the way that the hand goes. */
const REACH = 320;
/** Above the line: a bee that is nearer could come across it meanwhile. */
const CLEARANCE = 60;
/** Seconds of a swipe, and until the next one. */
const SWIPE = 0.5;
const PAUSE = 1.8;

/** A hand that waits beside the comb until no bee is below its line, and then cuts along it, again and again. */
@component('SwipeHint')
export class SwipeHint extends Component {
  @field(Node) finger!: Node;
  /** Grows from its left end. */
  @field(Node) trace!: Node;
  @field(Node) bees!: Node;
  private pause = 0;

  override onEnable(): void {
    this.finger.x = this.trace.x = -REACH;
    this.trace.width = 0;
  }

  override update(dt: number): void {
    this.pause -= dt;
    if (this.pause > 0 || this.bees.children.some(({ y }) => y < this.node.y + CLEARANCE)) return;
    this.pause = PAUSE;
    this.swipe();
  }

  private swipe(): void {
    const { finger, trace } = this;
    tween(finger)
      .stopLast()
      .to(SWIPE, { x: REACH }, { easing: 'sineInOut' })
      .to(0.2, { opacity: 0 })
      .set({ x: -REACH })
      .delay(0.3)
      .to(0.2, { opacity: 255 })
      .start();
    tween(trace)
      .stopLast()
      .set({ width: 0, opacity: 255 })
      .to(SWIPE, { width: 2 * REACH }, { easing: 'sineInOut' })
      .to(0.3, { opacity: 0 })
      .start();
  }
}
