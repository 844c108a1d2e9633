import { type Curve, renderSound, type SoundRecipe, type Voice, type Wave } from '#engine/audio/index';

/** The few gestures that every effect is made of. */

interface Options {
  /** Seconds before it begins. */
  at?: number;
  gain?: number;
  wave?: Wave;
}

const fade = (gain: number, seconds: number, attack = 0.004): Curve => [
  [0, 0],
  [attack, gain],
  [seconds * 0.35, gain * 0.42],
  [seconds, 0],
];

/** A tone that slides from one pitch to another and dies away. */
export const slide = (
  from: number,
  to: number,
  seconds: number,
  { at = 0, gain = 0.5, wave = 'triangle' }: Options = {},
): Voice => ({
  wave,
  at,
  for: seconds,
  note: [
    [0, from],
    [seconds * 0.7, to],
  ],
  gain: fade(gain, seconds),
});

/** Air: a burst of noise whose colour moves from one pitch to another. */
export const hiss = (
  from: number,
  to: number,
  seconds: number,
  {
    at = 0,
    gain = 0.5,
    attack = 0.004,
    type = 'bandpass',
    q = 1.2,
  }: Options & { attack?: number; type?: 'lowpass' | 'highpass' | 'bandpass'; q?: number } = {},
): Voice => ({
  wave: 'noise',
  at,
  for: seconds,
  gain: fade(gain, seconds, attack),
  filter: {
    type,
    hz: [
      [0, from],
      [seconds, to],
    ],
    q,
  },
});

/** A blow that one feels more than hears; its overtones tell small speakers of it, too. */
export const thump = (pitch: number, seconds: number, options: Options = {}): Voice => ({
  ...slide(pitch * 2.4, pitch * 0.6, seconds, { gain: 0.8, wave: 'saw', ...options }),
  filter: {
    type: 'lowpass',
    hz: [
      [0, 1500],
      [0.05, 500],
      [seconds, 160],
    ],
  },
});

const SEMITONE = 2 ** (1 / 12);
/** Hz of a note, counted in semitones from the middle C. */
export const tone = (semitones: number): number => 261.63 * SEMITONE ** semitones;

/** Little bells one after another; notes in semitones from the middle C. */
export const bells = (
  notes: readonly number[],
  step: number,
  seconds: number,
  { at = 0, gain = 0.4 }: Options = {},
): Voice[] =>
  notes.flatMap((note, i) => {
    const begin = at + i * step;
    const hz = tone(note);
    return [
      { wave: 'sine', at: begin, for: seconds, note: hz, gain: fade(gain, seconds) },
      { wave: 'sine', at: begin, for: seconds * 0.6, note: hz * 2.01, gain: fade(gain * 0.4, seconds * 0.6) },
      {
        wave: 'triangle',
        at: begin,
        for: seconds * 0.25,
        note: hz * 4.02,
        gain: fade(gain * 0.22, seconds * 0.25),
      },
    ] satisfies Voice[];
  });

/** Brass-like chord for fanfares. */
export const brass = (
  notes: readonly number[],
  seconds: number,
  { at = 0, gain = 0.22 }: Options = {},
): Voice[] =>
  notes.map((note) => ({
    wave: 'saw',
    at,
    for: seconds,
    note: tone(note),
    gain: [
      [0, 0],
      [0.03, gain],
      [seconds * 0.6, gain * 0.7],
      [seconds, 0],
    ],
    filter: {
      type: 'lowpass',
      hz: [
        [0, 700],
        [0.06, 2600],
        [seconds, 900],
      ],
    },
    vibrato: [5, 3],
  }));

/** Shots are quiet, since they come by the dozen, and hits soft: what is rare shall be heard above them. */
const loudness = { quiet: 0.038, soft: 0.07, normal: 0.11, clear: 0.16, loud: 0.2 };
/** Samples a second of the trial that tells how loud a sound is. */
const TRIAL_RATE = 22050;
/** The ear takes in about a tenth of a second at once. */
const MOMENT = TRIAL_RATE / 10;
/** The speaker of a phone hardly plays what lies below this pitch. */
const SPEAKER = 1 - Math.exp((-2 * Math.PI * 400) / TRIAL_RATE);

/** Energy of the loudest moment, halfway between what headphones and a phone make of it. */
function energy(samples: Float32Array): number {
  let low = 0;
  const high = samples.map((sample) => {
    low += (sample - low) * SPEAKER;
    return sample - low;
  });
  const sum = (part: Float32Array): number => part.reduce((all, sample) => all + sample * sample, 0);
  let loudest = 0;
  for (let from = 0; from < samples.length; from += MOMENT / 2) {
    const to = from + MOMENT;
    loudest = Math.max(loudest, Math.sqrt(sum(samples.subarray(from, to)) * sum(high.subarray(from, to))));
  }
  return loudest / MOMENT;
}

/** A sound as long as its parts, and exactly as loud as asked, whatever it is made of. */
export function sound(level: keyof typeof loudness, ...parts: (Voice | Voice[])[]): SoundRecipe {
  const voices = parts.flat();
  const seconds =
    Math.ceil(Math.max(...voices.map((voice) => (voice.at ?? 0) + voice.for)) * 100) / 100 + 0.02;
  // So quiet that nothing is cut off while it is measured.
  const trial = 0.01;
  const samples = renderSound({ seconds, voices, gain: trial }, TRIAL_RATE);
  const gain = (loudness[level] * trial) / Math.sqrt(energy(samples));
  return { seconds, gain: Math.round(gain * 100) / 100, voices };
}
