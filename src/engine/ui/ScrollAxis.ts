/** How much of a pull beyond the end the content follows. */
const RUBBER = 0.4;
/** How firmly it is drawn back to the end, in 1/s. */
const SPRING = 14;
/** Slower than this the content stands still, in px/s. */
const REST_SPEED = 8;
const REST_DISTANCE = 0.3;
/** Offsets are sums of places and sizes, which may miss an end by a hair. */
const ROUNDING = 0.01;
/** Part of the newest speed in the remembered one. */
const FRESH = 0.6;

/** One direction of a scroll view: how far it is scrolled, from 0 to `limit`, and what moves it. */
export class ScrollAxis {
  offset = 0;
  limit = 0;
  private speed = 0;
  /** Pulled this far since the last step. */
  private pulled = 0;
  private glide: { from: number; to: number; seconds: number; time: number } | null = null;

  get isMoving(): boolean {
    return this.speed !== 0 || this.glide !== null || this.excess !== 0;
  }

  /** Distance beyond the nearer end, with its sign. */
  get excess(): number {
    const excess = this.offset < 0 ? this.offset : Math.max(0, this.offset - this.limit);
    return Math.abs(excess) < ROUNDING ? 0 : excess;
  }

  stop(): void {
    this.speed = 0;
    this.pulled = 0;
    this.glide = null;
  }

  pull(distance: number, isElastic: boolean): void {
    this.pulled += distance;
    if (!isElastic) this.offset = Math.min(this.limit, Math.max(0, this.offset + distance));
    else this.offset += this.excess * distance > 0 ? distance * RUBBER : distance;
  }

  glideTo(offset: number, seconds: number): void {
    this.stop();
    const to = Math.min(this.limit, Math.max(0, offset));
    if (seconds > 0) this.glide = { from: this.offset, to, seconds, time: 0 };
    else this.offset = to;
  }

  /** While a finger holds the content only its speed is taken. */
  hold(dt: number): void {
    if (dt > 0) this.speed += (this.pulled / dt - this.speed) * FRESH;
    this.pulled = 0;
  }

  /** Moves on by itself; `coasting`: seconds in which the speed falls to about a third. */
  step(dt: number, coasting: number, isElastic: boolean): void {
    const { glide } = this;
    if (glide) {
      glide.time += dt;
      const part = Math.min(1, glide.time / glide.seconds);
      this.offset = glide.from + (glide.to - glide.from) * (1 - (1 - part) ** 3);
      if (part === 1) this.glide = null;
      return;
    }
    if (!this.isMoving) return;
    if (this.excess !== 0) {
      this.springBack(dt);
    } else {
      const decay = coasting > 0 ? Math.exp(-dt / coasting) : 0;
      this.offset += this.speed * (1 - decay) * coasting;
      this.speed = Math.abs(this.speed * decay) < REST_SPEED ? 0 : this.speed * decay;
    }
    if (!isElastic && this.excess !== 0) {
      this.offset -= this.excess;
      this.speed = 0;
    }
  }

  /** A spring that just does not swing over. */
  private springBack(dt: number): void {
    const end = this.offset - this.excess;
    const distance = this.excess;
    const push = this.speed + SPRING * distance;
    const decay = Math.exp(-SPRING * dt);
    const left = (distance + push * dt) * decay;
    this.speed = (push - SPRING * (distance + push * dt)) * decay;
    this.offset = end + left;
    if (Math.abs(left) > REST_DISTANCE && left * distance > 0) return;
    this.offset = end;
    this.speed = 0;
  }
}
