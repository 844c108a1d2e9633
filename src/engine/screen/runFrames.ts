import { director } from '../core/director';
import { system } from '../core/events';
import { FrameGate } from './frameGate';
import type { Screen } from './Screen';

const FRAME_RATE = 59;

/** What falls silent while the player is away. */
export interface Audible {
  hide(): void;
  show(): void;
}

/**
 * Runs the engine's frames, timed by what the display says or by a clock in ms. The answer is to be told whenever the
 * player goes or comes back.
 */
export function runFrames(screen: Screen, sound: Audible, clock?: () => number): (isAway: boolean) => void {
  director.frameRate = FRAME_RATE;
  const gate = new FrameGate();
  const frame = (time: number) => {
    requestAnimationFrame(frame);
    const dt = gate.pass((clock?.() ?? time) / 1000, director.frameRate);
    if (dt === 0) return;
    director.step(dt);
    screen.draw();
  };
  requestAnimationFrame(frame);

  let wasAway = false;
  return (isAway) => {
    if (isAway === wasAway) return;
    wasAway = isAway;
    gate.forget();
    if (isAway) sound.hide();
    else sound.show();
    system.emit(isAway ? 'hide' : 'show');
  };
}
