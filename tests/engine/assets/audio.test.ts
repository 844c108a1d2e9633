import { expect, test } from 'vitest';
import { renderSound, type SoundRecipe } from '#engine/audio/index';
import { RepeatRates } from '#engine/screen/RepeatRates';

const RATE = 8000;
const peak = (samples: Float32Array) => samples.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);

/** How often a wave rises through zero in a second. */
function pitchOf(samples: Float32Array, from: number, to: number): number {
  let count = 0;
  for (let i = from * RATE + 1; i < to * RATE; i++) if (samples[i - 1] < 0 && samples[i] >= 0) count++;
  return count / (to - from);
}

test('notes sound in their pitch, one after another, and rest', () => {
  const samples = renderSound(
    {
      seconds: 4,
      tempo: 60,
      tracks: [{ wave: 'sine', notes: 'a4:1 -:1 a3:1 c4:1', envelope: [0.01, 0, 1, 0.01] }],
    },
    RATE,
  );
  expect(samples).toHaveLength(4 * RATE);
  expect(pitchOf(samples, 0, 1)).toBeCloseTo(440, -1);
  expect(peak(samples.subarray(1.1 * RATE, 2 * RATE))).toBe(0);
  expect(pitchOf(samples, 2, 3)).toBeCloseTo(220, -1);
  expect(pitchOf(samples, 3, 4)).toBeCloseTo(262, -1);
});

test('a loop goes on over its seam without a jump, a single sound ends in silence', () => {
  const recipe: SoundRecipe = {
    seconds: 1,
    voices: [{ wave: 'sine', at: 0.5, for: 1, note: 220.7, gain: 0.5 }],
  };
  const loop = renderSound({ ...recipe, loop: true }, RATE);
  const steps = Array.from(loop, (sample, i) => Math.abs(sample - loop.at(i - 1)!));
  expect(steps[0]).toBeLessThan(Math.max(...steps.slice(1)) * 1.01);
  expect(peak(loop.subarray(0, 100))).toBeGreaterThan(0.4);

  const single = renderSound(recipe, RATE);
  expect(Math.abs(single.at(-1)!)).toBeLessThan(0.05);
});

test('loud voices together stay below the top', () => {
  const samples = renderSound(
    {
      seconds: 2,
      voices: [
        { wave: 'square', for: 2, note: 200 },
        {
          wave: 'saw',
          for: 2,
          note: [
            [0, 300],
            [2, 900],
          ],
        },
        { wave: 'noise', for: 1, filter: { type: 'lowpass', hz: 500 } },
      ],
    },
    RATE,
  );
  expect(peak(samples)).toBeCloseTo(1, 5);
});

test('a wrong note is named', () => {
  expect(() => renderSound({ seconds: 1, tracks: [{ wave: 'sine', notes: 'c4:1 h9:1' }] }, RATE)).toThrow(
    '"h9"',
  );
});

test('quick repetitions change their pitch, a pause begins anew, and tunes stay in tune', () => {
  const rates = new RepeatRates<object>();
  const shot = {};
  const volley = [0, 0.1, 0.2, 0.3].map((now) => rates.next(shot, now, 0.2));
  for (const [i, rate] of volley.slice(1).entries()) expect(rate).not.toBe(volley[i]);
  expect(rates.next(shot, 2, 0.2)).toBe(1);
  const fanfare = {};
  expect([0, 0.1].map((now) => rates.next(fanfare, now, 2.5))).toEqual([1, 1]);
  const success = {};
  const row = [0, 1, 2, 5].map((now) => rates.next(success, now, 0.4, true));
  expect(row[1]).toBeGreaterThan(row[0]);
  expect(row[2]).toBeGreaterThan(row[1]);
  expect(row[3]).toBe(1);
});
