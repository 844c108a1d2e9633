/**
 * A new frame may start after this fraction of a frame's duration. It is less than 1, because the time between two
 * updates of a display varies slightly.
 */
const MIN_ELAPSED_FRACTION_OF_FRAME = 0.9;

/**
 * Limits fast displays to the game's frame rate, because parts of the game move by a fixed distance per frame. Unused
 * time counts towards the next frame, so a 90 Hz display shows 60 frames per second instead of 45.
 */
export class FrameLimiter {
  private lastFrameTime: number | null = null;
  private leftoverSeconds = 0;

  /**
   * Call this when the player returns to the game. The next frame then has its normal duration and doesn't include the
   * time away.
   */
  reset(): void {
    this.lastFrameTime = null;
    this.leftoverSeconds = 0;
  }

  /**
   * Starts a new frame if it is due. Returns the seconds since the last frame, or 0 if it is too early for a new one.
   * `now` is in seconds, and `rate` is in frames per second.
   */
  getSecondsToSimulate(now: number, rate: number): number {
    const frameSeconds = 1 / rate;
    if (this.lastFrameTime === null) {
      this.lastFrameTime = now;
      return frameSeconds;
    }
    const elapsed = now - this.lastFrameTime;
    if (elapsed + this.leftoverSeconds < MIN_ELAPSED_FRACTION_OF_FRAME * frameSeconds) return 0;
    this.leftoverSeconds = Math.max(0, elapsed + this.leftoverSeconds - frameSeconds) % frameSeconds;
    this.lastFrameTime = now;
    return elapsed;
  }
}
