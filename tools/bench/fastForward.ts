import { director } from '#engine';

const SECONDS_PER_FRAME = 1 / 60;
/** Number of frames after which the simulation pauses briefly, so that pending loads can finish. */
const FRAMES_BETWEEN_YIELDS = 5;

/** Simulates this many seconds of the game as fast as possible. */
export async function fastForward(seconds: number): Promise<void> {
  for (let frame = 0; frame < seconds / SECONDS_PER_FRAME; frame++) {
    director.step(SECONDS_PER_FRAME);
    if (frame % FRAMES_BETWEEN_YIELDS === 0) await new Promise((done) => setTimeout(done));
  }
}
