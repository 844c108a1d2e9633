import { expect, it } from 'vitest';
import { FrameLimiter } from '#engine/screen/FrameLimiter';

const TEST_SECONDS = 10;

it.each([
  [50, 50],
  [60, 60],
  [90, 60],
  [120, 60],
  [144, 60],
])('limits a display with %i Hz to about %i frames per second', (display, shown) => {
  const gate = new FrameLimiter();
  let frames = 0;
  let played = 0;
  for (let tick = 0; tick < display * TEST_SECONDS; tick++) {
    const dt = gate.pass(tick / display, 59);
    if (dt > 0) frames++;
    played += dt;
  }
  expect(Math.abs(frames / TEST_SECONDS - shown)).toBeLessThan(2);
  expect(Math.abs(played - TEST_SECONDS)).toBeLessThan(0.05);
});

it('ignores the time during which the player was away', () => {
  const gate = new FrameLimiter();
  gate.pass(1, 50);
  gate.reset();
  expect(gate.pass(100, 50)).toBe(1 / 50);
});
