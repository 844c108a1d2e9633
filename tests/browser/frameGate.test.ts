/*
 * Feeds FrameGate evenly spaced timestamps, in seconds, and checks how many frames it lets through
 * and how much time it hands out in total.
 */
import { expect, it } from 'vitest';
import { FrameGate } from '#engine/screen/frameGate';

const SECONDS = 10;

it.each([
  [50, 50],
  [60, 60],
  [90, 60],
  [120, 60],
  [144, 60],
])('a display of %i Hz shows about %i frames a second', (display, shown) => {
  const gate = new FrameGate();
  let frames = 0;
  let played = 0;
  for (let tick = 0; tick < display * SECONDS; tick++) {
    const dt = gate.pass(tick / display, 59);
    if (dt > 0) frames++;
    // The sum must reach about 10 seconds, so time from skipped ticks has to be included in later
    // frames.
    played += dt;
  }
  expect(Math.abs(frames / SECONDS - shown)).toBeLessThan(2);
  expect(Math.abs(played - SECONDS)).toBeLessThan(0.05);
});

it('leaves out the time spent away', () => {
  const gate = new FrameGate();
  gate.pass(1, 50);
  gate.forget();
  expect(gate.pass(100, 50)).toBe(1 / 50);
});
