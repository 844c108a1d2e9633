/** A frame counts as due once this share of its time has passed, because displays aren't perfectly regular. */
const MIN_FRAME_FRACTION = 0.9;

/**
 * Limits fast displays to the game's frame rate, because parts of the game move by a fixed amount per frame. Unused
 * time counts towards the next frame, so a 90 Hz display shows 60 frames per second instead of 45.
 */
export class FrameLimiter {
  private last: number | null = null;
  private unusedSeconds = 0;

  /** Call this when the player returns. The time away doesn't count, and the next frame has a normal length. */
  reset(): void {
    this.last = null;
    this.unusedSeconds = 0;
  }

  /** Returns the seconds since the last frame if a new one is due at `now` (in seconds), otherwise 0. */
  pass(now: number, rate: number): number {
    const frameSeconds = 1 / rate;
    if (this.last === null) {
      this.last = now;
      return frameSeconds;
    }
    const elapsed = now - this.last;
    if (elapsed + this.unusedSeconds < MIN_FRAME_FRACTION * frameSeconds) return 0;
    this.unusedSeconds = Math.max(0, elapsed + this.unusedSeconds - frameSeconds) % frameSeconds;
    this.last = now;
    return elapsed;
  }
}
