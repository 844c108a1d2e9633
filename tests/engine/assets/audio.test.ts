import { expect, test } from 'vitest';
import { renderSound, type SoundRecipe } from '#engine/audio/index';
import { PitchVariation } from '#engine/screen/PitchVariation';

const SAMPLE_RATE = 8000;
const getPeakVolume = (samples: Float32Array) =>
  samples.reduce((peak, sample) => Math.max(peak, Math.abs(sample)), 0);

/**
 * Returns a sound's frequency in hertz between two times in seconds, by counting how often the wave rises above zero.
 */
function measurePitch(samples: Float32Array, startSeconds: number, endSeconds: number): number {
  let count = 0;
  for (let i = startSeconds * SAMPLE_RATE + 1; i < endSeconds * SAMPLE_RATE; i++)
    if (samples[i - 1] < 0 && samples[i] >= 0) count++;
  return count / (endSeconds - startSeconds);
}

test('notes are played one after another at their pitch, and rests are silent', () => {
  const samples = renderSound(
    {
      seconds: 4,
      tempo: 60,
      tracks: [{ wave: 'sine', notes: 'a4:1 -:1 a3:1 c4:1', envelope: [0.01, 0, 1, 0.01] }],
    },
    SAMPLE_RATE,
  );
  expect(samples).toHaveLength(4 * SAMPLE_RATE);
  expect(measurePitch(samples, 0, 1)).toBeCloseTo(440, -1);
  expect(getPeakVolume(samples.subarray(1.1 * SAMPLE_RATE, 2 * SAMPLE_RATE))).toBe(0);
  expect(measurePitch(samples, 2, 3)).toBeCloseTo(220, -1);
  expect(measurePitch(samples, 3, 4)).toBeCloseTo(262, -1);
});

test('a looped sound restarts without a click, and a sound that plays once ends in silence', () => {
  const recipe: SoundRecipe = {
    seconds: 1,
    voices: [{ wave: 'sine', at: 0.5, duration: 1, frequency: 220.7, gain: 0.5 }],
  };
  const loop = renderSound({ ...recipe, loop: true }, SAMPLE_RATE);
  const steps = Array.from(loop, (sample, i) => Math.abs(sample - loop.at(i - 1)!));
  expect(steps[0]).toBeLessThan(Math.max(...steps.slice(1)) * 1.01);
  expect(getPeakVolume(loop.subarray(0, 100))).toBeGreaterThan(0.4);

  const single = renderSound(recipe, SAMPLE_RATE);
  expect(Math.abs(single.at(-1)!)).toBeLessThan(0.05);
});

test("several loud voices together don't exceed the maximum volume", () => {
  const samples = renderSound(
    {
      seconds: 2,
      voices: [
        { wave: 'square', duration: 2, frequency: 200 },
        {
          wave: 'saw',
          duration: 2,
          frequency: [
            [0, 300],
            [2, 900],
          ],
        },
        { wave: 'noise', duration: 1, filter: { type: 'lowpass', hz: 500 } },
      ],
    },
    SAMPLE_RATE,
  );
  expect(getPeakVolume(samples)).toBeCloseTo(1, 5);
});

test('an invalid note throws an error that names the note', () => {
  expect(() =>
    renderSound({ seconds: 1, tracks: [{ wave: 'sine', notes: 'c4:1 h9:1' }] }, SAMPLE_RATE),
  ).toThrow('"h9"');
});

test('repeated short sounds vary in pitch, repeated success sounds rise in pitch, and melodies keep theirs', () => {
  const pitchVariation = new PitchVariation<object>();
  const shortSound = {};
  const playbackRates = [0, 0.1, 0.2, 0.3].map((now) =>
    pitchVariation.choosePlaybackRate(shortSound, now, 0.2),
  );
  for (const [i, rate] of playbackRates.slice(1).entries()) expect(rate).not.toBe(playbackRates[i]);
  expect(pitchVariation.choosePlaybackRate(shortSound, 2, 0.2)).toBe(1);
  const fanfare = {};
  expect([0, 0.1].map((now) => pitchVariation.choosePlaybackRate(fanfare, now, 2.5))).toEqual([1, 1]);
  const success = {};
  const successRates = [0, 1, 2, 5].map((now) => pitchVariation.choosePlaybackRate(success, now, 0.4, true));
  expect(successRates[1]).toBeGreaterThan(successRates[0]);
  expect(successRates[2]).toBeGreaterThan(successRates[1]);
  expect(successRates[3]).toBe(1);
});
