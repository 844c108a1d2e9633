import { valueAt } from './curves';
import { Filter } from './Filter';
import { trackVoices } from './melody';
import { Oscillator } from './Oscillator';
import type { SoundRecipe, Voice } from './SoundRecipe';

/** Samples between two looks at the curves. */
const BLOCK = 64;
/** Seconds within which a voice opens and closes, so that it never clicks. */
const OPENING = 0.001;
const CLOSING = 0.004;

export function renderSound(recipe: SoundRecipe, sampleRate: number): Float32Array<ArrayBuffer> {
  const steps = renderInSteps(recipe, sampleRate);
  for (;;) {
    const { done, value } = steps.next();
    if (done) return value;
  }
}

/** Voice by voice: whoever has nothing else to do it may show frames in between. */
export function* renderInSteps(
  recipe: SoundRecipe,
  sampleRate: number,
): Generator<void, Float32Array<ArrayBuffer>> {
  const { seconds, voices = [], tracks = [], gain = 1, loop = false } = recipe;
  const samples = new Float32Array(Math.max(1, Math.round(seconds * sampleRate)));
  const notes = tracks.flatMap((track) => trackVoices(track, recipe));
  // A tune has hundreds of equal notes, and a drum has but one.
  const made = new Map<string, Float32Array>();
  for (const { at = 0, ...voice } of [...voices, ...notes]) {
    const start = Math.round(at * sampleRate);
    const length = Math.round(voice.for * sampleRate);
    const end = loop ? length : Math.min(length, samples.length - start);
    const key = `${end} ${JSON.stringify(voice)}`;
    const sound = made.get(key) ?? renderVoice(voice, sampleRate, end);
    made.set(key, sound);
    // What sounds on past a loop's end goes on at its beginning.
    for (let i = 0, to = start % samples.length; i < end; i++) {
      samples[to] += sound[i];
      if (++to === samples.length) to = 0;
    }
    yield;
  }
  level(samples, gain);
  return samples;
}

function renderVoice(voice: Voice, sampleRate: number, end: number): Float32Array {
  const out = new Float32Array(Math.max(0, end));
  const { note = 440, gain = 1, filter, vibrato } = voice;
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
      out[i] = (sieve ? sieve.next(sample) : sample) * loud;
      loud += rise;
    }
    loud = next;
  }
  return out;
}

/** Applies the recipe's gain; a sound that would be cut off at the top is made as loud as it can be. */
function level(samples: Float32Array, gain: number): void {
  let peak = 0;
  for (let i = 0; i < samples.length; i++) peak = Math.max(peak, Math.abs(samples[i]));
  const factor = Math.min(gain, 1 / (peak || 1));
  for (let i = 0; i < samples.length; i++) samples[i] *= factor;
}
