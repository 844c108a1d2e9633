import { expect, it } from 'vitest';
import { FrameLimiter } from '#engine/screen/FrameLimiter';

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
  expect(limiter.getSecondsToSimulate(100, 50)).toBe(1 / 50);
});
