/** How far the content moves beyond its end, as a fraction of the finger's movement. */
const OVERSCROLL_DRAG_FACTOR = 0.4;
/** Strength of the spring that pulls the content back to its end, in 1/s. */
const SPRING_STRENGTH = 14;
/**
 * Speed below which the content stops, in design pixels per second. Touching moving content only stops it, so content
 * that appears to stand still must not be moving.
 */
const MIN_SCROLL_SPEED = 40;
const MIN_SPRING_BACK_DISTANCE = 2;
/** Tolerance for rounding errors in scroll offsets. */
const ROUNDING_TOLERANCE = 0.01;
/** Weight of the latest measurement in the finger's average speed, from 0 to 1. */
const LATEST_SPEED_WEIGHT = 0.6;

/** One axis of a scroll view, with its scroll offset from 0 to `maxOffset` and its current movement. */
export class ScrollAxis {
  offset = 0;
  maxOffset = 0;
  private speed = 0;
  /** How far the finger has dragged the content since the last frame. */
  private draggedDistance = 0;
  private scrollAnimation: { from: number; to: number; seconds: number; time: number } | null = null;

  get isMoving(): boolean {
    return this.speed !== 0 || this.scrollAnimation !== null || this.overscroll !== 0;
  }

  /**
   * How far the content is scrolled beyond its ends. The value is negative before the start, positive after the end,
   * and otherwise 0.
   */
  get overscroll(): number {
    const distance = this.offset < 0 ? this.offset : Math.max(0, this.offset - this.maxOffset);
    return Math.abs(distance) < ROUNDING_TOLERANCE ? 0 : distance;
  }

  stop(): void {
    this.speed = 0;
    this.draggedDistance = 0;
    this.scrollAnimation = null;
  }

  drag(distance: number, isElastic: boolean): void {
    this.draggedDistance += distance;
    if (!isElastic) this.offset = Math.min(this.maxOffset, Math.max(0, this.offset + distance));
    else this.offset += this.overscroll * distance > 0 ? distance * OVERSCROLL_DRAG_FACTOR : distance;
  }

  scrollTo(offset: number, seconds: number): void {
    this.stop();
    const to = Math.min(this.maxOffset, Math.max(0, offset));
    if (seconds > 0) this.scrollAnimation = { from: this.offset, to, seconds, time: 0 };
    else this.offset = to;
  }

  /** Called in each frame in which a finger drags the content, to measure its speed. */
  hold(dt: number): void {
    if (dt > 0) this.speed += (this.draggedDistance / dt - this.speed) * LATEST_SPEED_WEIGHT;
    this.draggedDistance = 0;
  }

  /**
   * Continues the movement after the finger was lifted. The speed falls to about a third within `decelerationSeconds`.
   */
  step(dt: number, decelerationSeconds: number, isElastic: boolean): void {
    const { scrollAnimation } = this;
    if (scrollAnimation) {
      scrollAnimation.time += dt;
      const progress = Math.min(1, scrollAnimation.time / scrollAnimation.seconds);
      this.offset =
        scrollAnimation.from + (scrollAnimation.to - scrollAnimation.from) * (1 - (1 - progress) ** 3);
      if (progress === 1) this.scrollAnimation = null;
      return;
    }
    if (!this.isMoving) return;
    if (this.overscroll !== 0) {
      this.springBack(dt);
    } else {
      const decay = decelerationSeconds > 0 ? Math.exp(-dt / decelerationSeconds) : 0;
      this.offset += this.speed * (1 - decay) * decelerationSeconds;
      this.speed = Math.abs(this.speed * decay) < MIN_SCROLL_SPEED ? 0 : this.speed * decay;
    }
    if (!isElastic && this.overscroll !== 0) {
      this.offset -= this.overscroll;
      this.speed = 0;
    }
  }

  /** Moves the content back like a critically damped spring, which doesn't overshoot. */
  private springBack(dt: number): void {
    const end = this.offset - this.overscroll;
    const distance = this.overscroll;
    const push = this.speed + SPRING_STRENGTH * distance;
    const decay = Math.exp(-SPRING_STRENGTH * dt);
    const remainingDistance = (distance + push * dt) * decay;
    this.speed = (push - SPRING_STRENGTH * (distance + push * dt)) * decay;
    this.offset = end + remainingDistance;
    if (Math.abs(remainingDistance) > MIN_SPRING_BACK_DISTANCE && remainingDistance * distance > 0) return;
    this.offset = end;
    this.speed = 0;
  }
}
