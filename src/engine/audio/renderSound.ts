import { valueAt } from './curves';
import { Filter } from './Filter';
import { trackVoices } from './melody';
import { Oscillator } from './Oscillator';
import type { SoundRecipe, Voice } from './SoundRecipe';

/** Samples between two looks at the curves. */
const BLOCK = 64;
/** Blocks of one slice: about a millisecond's work. */
const BLOCKS_A_SLICE = 256;
/** The same for work that is done on finished samples. */
const SAMPLES_A_SLICE = 1 << 17;
/** Seconds within which a voice opens and closes, so that it never clicks. */
const OPENING = 0.001;
const CLOSING = 0.004;

/** Renders a whole sound at once. */
export function renderSound(recipe: SoundRecipe, sampleRate: number): Float32Array<ArrayBuffer> {
  const slices = renderInSlices(recipe, sampleRate);
  let slice = slices.next();
  while (!slice.done) slice = slices.next();
  return slice.value;
}

/** The same in short steps, for music: each `next()` works about a millisecond; the last gives the samples. */
export function* renderInSlices(
  recipe: SoundRecipe,
  sampleRate: number,
): Generator<void, Float32Array<ArrayBuffer>, void> {
  const out = new Float32Array(Math.max(1, Math.round(recipe.seconds * sampleRate)));
  const voices = [
    ...(recipe.voices ?? []),
    ...(recipe.tracks ?? []).flatMap((track) => trackVoices(track, recipe)),
  ];
  let blocks = 0;
  for (const voice of voices) {
    for (const _ of renderVoice(voice, sampleRate, out, recipe.loop === true)) {
      if (++blocks % BLOCKS_A_SLICE === 0) yield;
    }
  }
  yield* level(out, recipe.gain ?? 1);
  return out;
}

/** Adds a voice to the sound, one block a step. What sounds on past a loop's end goes on at its beginning. */
function* renderVoice(voice: Voice, sampleRate: number, out: Float32Array, loop: boolean): Generator<void> {
  const { note = 440, gain = 1, filter, vibrato } = voice;
  const start = Math.round((voice.at ?? 0) * sampleRate);
  const length = Math.round(voice.for * sampleRate);
  const end = loop ? length : Math.min(length, out.length - start);
  const oscillator = new Oscillator(voice.wave);
  const sieve = filter && new Filter(filter.type, filter.q ?? Math.SQRT1_2, sampleRate);

  const loudness = (sample: number): number => {
    const time = sample / sampleRate;
    const edge = Math.min(1, time / OPENING, (end - sample) / sampleRate / CLOSING);
    return valueAt(gain, time) * Math.max(0, edge);
  };

  let loud = loudness(0);
  for (let from = 0; from < end; from += BLOCK) {
    const to = Math.min(from + BLOCK, end);
    const time = from / sampleRate;
    const sway = vibrato ? Math.sin(time * vibrato[0] * 2 * Math.PI) * vibrato[1] : 0;
    const step = Math.max(0, valueAt(note, time) + sway) / sampleRate;
    sieve?.tune(valueAt(filter!.hz, time));

    const next = loudness(to);
    const rise = (next - loud) / (to - from);
    for (let i = from; i < to; i++) {
      const sample = oscillator.next(step);
      out[(start + i) % out.length]! += (sieve ? sieve.next(sample) : sample) * loud;
      loud += rise;
    }
    loud = next;
    yield;
  }
}

/** Applies the recipe's gain; a sound that would be cut off at the top is made as loud as it can be. */
function* level(samples: Float32Array, gain: number): Generator<void> {
  let peak = 0;
  for (let i = 0; i < samples.length; i++) {
    peak = Math.max(peak, Math.abs(samples[i]!));
    if (i % SAMPLES_A_SLICE === 0) yield;
  }
  const factor = Math.min(gain, 1 / (peak || 1));
  for (let i = 0; i < samples.length; i++) {
    samples[i]! *= factor;
    if (i % SAMPLES_A_SLICE === 0) yield;
  }
}
