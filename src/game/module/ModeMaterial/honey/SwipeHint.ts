import { Component, component, field, Node, tween } from '#engine';

const HALF_SWIPE_DISTANCE = 320;
/**
 * The hand only starts a swipe if all bees are at least this far above the cutting line. A lower bee could cross the
 * line during the swipe.
 */
const MIN_BEE_HEIGHT_ABOVE_CUTTING_LINE = 60;
const SWIPE_SECONDS = 0.5;
/** Seconds from the start of one swipe to the start of the next. */
const SWIPE_INTERVAL_SECONDS = 1.8;

/**
 * A hand that shows how to cut. It waits beside the honeycomb until no bee is near the cutting line, cuts along the
 * line, and starts again.
 */
@component('SwipeHint')
export class SwipeHint extends Component {
  @field(Node) finger!: Node;
  /** The trace that the hand leaves behind. It gets longer from left to right. */
  @field(Node) trace!: Node;
  @field(Node) bees!: Node;
  private secondsUntilSwipe = 0;

  override onEnable(): void {
    this.finger.x = this.trace.x = -HALF_SWIPE_DISTANCE;
    this.trace.width = 0;
  }

  override update(dt: number): void {
    this.secondsUntilSwipe -= dt;
    if (
      this.secondsUntilSwipe > 0 ||
      this.bees.children.some(({ y }) => y < this.node.y + MIN_BEE_HEIGHT_ABOVE_CUTTING_LINE)
    )
      return;
    this.secondsUntilSwipe = SWIPE_INTERVAL_SECONDS;
    this.playSwipeAnimation();
  }

  private playSwipeAnimation(): void {
    const { finger, trace } = this;
    tween(finger)
      .stopLast()
      .to(SWIPE_SECONDS, { x: HALF_SWIPE_DISTANCE }, { easing: 'sineInOut' })
      .to(0.2, { opacity: 0 })
      .set({ x: -HALF_SWIPE_DISTANCE })
      .delay(0.3)
      .to(0.2, { opacity: 255 })
      .start();
    tween(trace)
      .stopLast()
      .set({ width: 0, opacity: 255 })
      .to(SWIPE_SECONDS, { width: 2 * HALF_SWIPE_DISTANCE }, { easing: 'sineInOut' })
      .to(0.3, { opacity: 0 })
      .start();
  }
}
