/*
 * Checks the frame limit with computed timestamps, then drives the real frame loop by hand through
 * a stubbed requestAnimationFrame. No test waits for a real clock.
 */
import { expect, it, vi } from 'vitest';
import { director } from '#engine/core/director';
import { FrameLimiter } from '#engine/screen/FrameLimiter';
import type { ScreenRenderer } from '#engine/screen/ScreenRenderer';
import { startFrameLoop } from '#engine/screen/startFrameLoop';

const SIMULATED_SECONDS = 10;

it.each([
  [50, 50],
  [60, 60],
  [90, 60],
  [120, 60],
  [144, 60],
])('limits a display with %i Hz to about %i frames per second', (displayRate, expectedRate) => {
  const limiter = new FrameLimiter();
  let frames = 0;
  let simulatedSeconds = 0;
  for (let tick = 0; tick < displayRate * SIMULATED_SECONDS; tick++) {
    // At 144 Hz the loop makes 1440 calls, of which about 600 should return a positive time.
    const dt = limiter.getSecondsToSimulate(tick / displayRate, 59);
    if (dt > 0) frames++;
    simulatedSeconds += dt;
  }
  expect(Math.abs(frames / SIMULATED_SECONDS - expectedRate)).toBeLessThan(2);
  expect(Math.abs(simulatedSeconds - SIMULATED_SECONDS)).toBeLessThan(0.05);
});

it('ignores the time during which the player was away', () => {
  const limiter = new FrameLimiter();
  limiter.getSecondsToSimulate(1, 50);
  limiter.reset();
  // The 99 seconds between the calls are dropped, and a single frame of 1/50 second is returned.
  expect(limiter.getSecondsToSimulate(100, 50)).toBe(1 / 50);
});

it('pauses the game while the GPU context is lost', () => {
  let runFrame = (_ms: number): void => {};
  vi.stubGlobal('requestAnimationFrame', (callback: typeof runFrame) => {
    // Keeps the latest callback, so each runFrame call below continues the loop where it last
    // asked for a frame.
    runFrame = callback;
  });
  const screen = { isContextLost: false, draw() {} };
  startFrameLoop(screen as ScreenRenderer, { hide() {}, show() {} });
  let gameSeconds = 0;
  director.addUpdatable({
    update(dt) {
      gameSeconds += dt;
    },
  });
  for (let ms = 0; ms < 12_000; ms += 20) {
    // Of the 12 simulated seconds, the context is lost from 1000 to 10,980 ms. About one second
    // before and one after remain, hence the expected 2.
    screen.isContextLost = ms >= 1000 && ms < 11_000;
    runFrame(ms);
  }
  vi.unstubAllGlobals();
  expect(gameSeconds).toBeCloseTo(2, 1);
});
