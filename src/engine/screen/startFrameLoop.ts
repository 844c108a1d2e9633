import { director } from '../core/director';
import { system } from '../core/events';
import { FrameLimiter } from './FrameLimiter';
import type { ScreenRenderer } from './ScreenRenderer';

const TARGET_FRAME_RATE = 59;

/** Sound that is paused while the player is away. */
export interface PausableSound {
  hide(): void;
  show(): void;
}

/**
 * Runs the engine once per frame. The time in milliseconds comes from `clock` or, by default, from the display. Call
 * the returned function whenever the player leaves or returns.
 */
export function startFrameLoop(
  screen: ScreenRenderer,
  sound: PausableSound,
  clock?: () => number,
): (isAway: boolean) => void {
  director.frameRate = TARGET_FRAME_RATE;
  const frameLimiter = new FrameLimiter();
  const frame = (time: number) => {
    requestAnimationFrame(frame);
    // Pause the game until the GPU context is restored, because the player can't see what happens.
    if (screen.isContextLost) {
      frameLimiter.reset();
      return;
    }
    const dt = frameLimiter.getSecondsToSimulate((clock?.() ?? time) / 1000, director.frameRate);
    if (dt === 0) return;
    director.step(dt);
    screen.draw();
  };
  requestAnimationFrame(frame);

  let wasAway = false;
  return (isAway) => {
    if (isAway === wasAway) return;
    wasAway = isAway;
    frameLimiter.reset();
    if (isAway) sound.hide();
    else sound.show();
    system.emit(isAway ? 'hide' : 'show');
  };
}
