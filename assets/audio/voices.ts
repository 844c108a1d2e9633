import { type Curve, renderSound, type SoundRecipe, type Voice, type Waveform } from '#engine/audio/index';

/** This file contains the building blocks of all sound effects. */

interface VoiceOptions {
  /** Seconds before the sound begins. */
  at?: number;
  gain?: number;
  wave?: Waveform;
}

const createVolumeCurve = (gain: number, seconds: number, attack = 0.004): Curve => [
  [0, 0],
  [attack, gain],
  [seconds * 0.35, gain * 0.42],
  [seconds, 0],
];

/** Creates a tone that slides from one pitch to another and fades out. */
export const createPitchSlide = (
  from: number,
  to: number,
  seconds: number,
  { at = 0, gain = 0.5, wave = 'triangle' }: VoiceOptions = {},
): Voice => ({
  wave,
  at,
  duration: seconds,
  frequency: [
    [0, from],
    [seconds * 0.7, to],
  ],
  gain: createVolumeCurve(gain, seconds),
});

/** Creates filtered noise that slides from one pitch to another, like rushing air. */
export const createNoiseSweep = (
  from: number,
  to: number,
  seconds: number,
  {
    at = 0,
    gain = 0.5,
    attack = 0.004,
    type = 'bandpass',
    q = 1.2,
  }: VoiceOptions & { attack?: number; type?: 'lowpass' | 'highpass' | 'bandpass'; q?: number } = {},
): Voice => ({
  wave: 'noise',
  at,
  duration: seconds,
  gain: createVolumeCurve(gain, seconds, attack),
  filter: {
    type,
    hz: [
      [0, from],
      [seconds, to],
    ],
    q,
  },
});

/** Creates a low thump that is felt more than heard. Its overtones make it audible on small speakers. */
export const createThump = (pitch: number, seconds: number, options: VoiceOptions = {}): Voice => ({
  ...createPitchSlide(pitch * 2.4, pitch * 0.6, seconds, { gain: 0.8, wave: 'saw', ...options }),
  filter: {
    type: 'lowpass',
    hz: [
      [0, 1500],
      [0.05, 500],
      [seconds, 160],
    ],
  },
});

const SEMITONE_RATIO = 2 ** (1 / 12);
/** Returns the frequency of a note in Hz. `semitones` is the distance from middle C. */
export const getNoteFrequency = (semitones: number): number => 261.63 * SEMITONE_RATIO ** semitones;

/**
 * Creates the sound of small bells that ring one after another. `notes` are semitones above middle C, and `seconds` is
 * the time for which each bell rings.
 */
export const createBellVoices = (
  notes: readonly number[],
  secondsBetweenNotes: number,
  seconds: number,
  { at = 0, gain = 0.4 }: VoiceOptions = {},
): Voice[] =>
  notes.flatMap((note, i) => {
    const start = at + i * secondsBetweenNotes;
    const hz = getNoteFrequency(note);
    return [
      { wave: 'sine', at: start, duration: seconds, frequency: hz, gain: createVolumeCurve(gain, seconds) },
      {
        wave: 'sine',
        at: start,
        duration: seconds * 0.6,
        frequency: hz * 2.01,
        gain: createVolumeCurve(gain * 0.4, seconds * 0.6),
      },
      {
        wave: 'triangle',
        at: start,
        duration: seconds * 0.25,
        frequency: hz * 4.02,
        gain: createVolumeCurve(gain * 0.22, seconds * 0.25),
      },
    ] satisfies Voice[];
  });

/** Creates a chord that sounds like brass instruments, for fanfares. */
export const createBrassChord = (
  notes: readonly number[],
  seconds: number,
  { at = 0, gain = 0.22 }: VoiceOptions = {},
): Voice[] =>
  notes.map((note) => ({
    wave: 'saw',
    at,
    duration: seconds,
    frequency: getNoteFrequency(note),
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

/**
 * Target loudness of each level. The sounds of bullets are `quiet`, because dozens of them are played at once. Hits are
 * `soft`, so that rare sounds stand out.
 */
const targetLoudnessByLevel = { quiet: 0.038, soft: 0.07, normal: 0.11, clear: 0.16, loud: 0.2 };
/** Sample rate in Hz of the test recording that measures how loud a sound is. */
const LOUDNESS_TEST_SAMPLE_RATE = 22050;
/**
 * Number of samples in a tenth of a second. The loudness is measured in periods of this length, because the ear
 * perceives them as one moment.
 */
const SAMPLES_PER_LOUDNESS_WINDOW = LOUDNESS_TEST_SAMPLE_RATE / 10;
/** Filter coefficient that simulates phone speakers, which are hardly audible below 400 Hz. */
const SPEAKER_FILTER_COEFFICIENT = 1 - Math.exp((-2 * Math.PI * 400) / LOUDNESS_TEST_SAMPLE_RATE);

/**
 * Returns the energy of the loudest tenth of a second. It is the geometric mean of two values, one for headphones and
 * one for phone speakers.
 */
function getPeakSoundEnergy(samples: Float32Array): number {
  let low = 0;
  const high = samples.map((sample) => {
    low += (sample - low) * SPEAKER_FILTER_COEFFICIENT;
    return sample - low;
  });
  const sum = (part: Float32Array): number => part.reduce((all, sample) => all + sample * sample, 0);
  let loudest = 0;
  for (let from = 0; from < samples.length; from += SAMPLES_PER_LOUDNESS_WINDOW / 2) {
    const to = from + SAMPLES_PER_LOUDNESS_WINDOW;
    loudest = Math.max(loudest, Math.sqrt(sum(samples.subarray(from, to)) * sum(high.subarray(from, to))));
  }
  return loudest / SAMPLES_PER_LOUDNESS_WINDOW;
}

/** Creates a sound from its parts, and adjusts its volume to the target loudness of `level`. */
export function createSoundRecipe(
  level: keyof typeof targetLoudnessByLevel,
  ...parts: (Voice | Voice[])[]
): SoundRecipe {
  const voices = parts.flat();
  const seconds =
    Math.ceil(Math.max(...voices.map((voice) => (voice.at ?? 0) + voice.duration)) * 100) / 100 + 0.02;
  // The test recording is so quiet that it is never clipped.
  const testGain = 0.01;
  const samples = renderSound({ seconds, voices, gain: testGain }, LOUDNESS_TEST_SAMPLE_RATE);
  const gain = (targetLoudnessByLevel[level] * testGain) / Math.sqrt(getPeakSoundEnergy(samples));
  return { seconds, gain: Math.round(gain * 100) / 100, voices };
}
