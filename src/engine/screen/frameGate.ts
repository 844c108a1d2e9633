/** A screen's frame may come this much early and still count as the next one. */
const EARLY = 0.9;

/**
 * Holds fast displays to the game's frame rate: some of the game moves by frame. Unused time counts toward the next
 * frame, so that a 90 Hz display shows 60 frames a second, not 45.
 */
export class FrameGate {
  private last: number | null = null;
  private rest = 0;

  /** Time spent away does not count: the next frame is an ordinary one. */
  forget(): void {
    this.last = null;
    this.rest = 0;
  }

  /** Seconds since the last frame when one is due at `now` (seconds), else 0. */
  pass(now: number, rate: number): number {
    const nominal = 1 / rate;
    if (this.last === null) {
      this.last = now;
      return nominal;
    }
    const elapsed = now - this.last;
    if (elapsed + this.rest < EARLY * nominal) return 0;
    this.rest = Math.max(0, elapsed + this.rest - nominal) % nominal;
    this.last = now;
    return elapsed;
  }
}
