import { director } from '#engine';

/** Runs the game for exactly this many seconds of game time, frame by frame, and pauses it. */
export async function advance(seconds: number): Promise<void> {
  for (let frames = Math.round(seconds * 60); frames > 0; frames--) {
    // Resume the game for this frame only, because the page's own frames follow real time.
    director.resume();
    director.step(1 / 60);
    director.pause();
    // Pending loads can only finish between two frames.
    await new Promise((next) => setTimeout(next));
  }
}
