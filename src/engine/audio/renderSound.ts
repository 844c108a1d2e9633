import { BiquadFilter } from './BiquadFilter';
import { evaluateCurve } from './evaluateCurve';
import { convertNotesToVoices } from './melody';
import { Oscillator } from './Oscillator';
import type { SoundRecipe, Voice } from './SoundRecipe';

/** Number of samples between two evaluations of the curves. */
const SAMPLES_PER_BLOCK = 64;
/** Each voice fades in to avoid a click. */
const FADE_IN_SECONDS = 0.001;
/** Each voice fades out to avoid a click. */
const FADE_OUT_SECONDS = 0.004;

export function renderSound(recipe: SoundRecipe, sampleRate: number): Float32Array<ArrayBuffer> {
  const steps = renderSoundInSteps(recipe, sampleRate);
  for (;;) {
    const { done, value } = steps.next();
    if (done) return value;
  }
}

/**
 * Renders a sound one voice at a time. On platforms without workers, the game can display frames between two voices.
 */
export function* renderSoundInSteps(
  recipe: SoundRecipe,
  sampleRate: number,
): Generator<void, Float32Array<ArrayBuffer>> {
  const { seconds, voices = [], tracks = [], gain = 1, loop = false } = recipe;
  const samples = new Float32Array(Math.max(1, Math.round(seconds * sampleRate)));
  const notes = tracks.flatMap((track) => convertNotesToVoices(track, recipe));
  // Each distinct note is rendered only once, because melodies contain hundreds of identical notes.
  const renderedVoices = new Map<string, Float32Array>();
  for (const { at = 0, ...voice } of [...voices, ...notes]) {
    const start = Math.round(at * sampleRate);
    const length = Math.round(voice.duration * sampleRate);
    const end = loop ? length : Math.min(length, samples.length - start);
    const key = `${end} ${JSON.stringify(voice)}`;
    const voiceSamples = renderedVoices.get(key) ?? renderVoice(voice, sampleRate, end);
    renderedVoices.set(key, voiceSamples);
    // In a loop, the part of a sound that extends beyond the end is mixed into the beginning.
    for (let i = 0, to = start % samples.length; i < end; i++) {
      samples[to] += voiceSamples[i];
      if (++to === samples.length) to = 0;
    }
    yield;
  }
  applyGain(samples, gain);
  return samples;
}

function renderVoice(voice: Voice, sampleRate: number, end: number): Float32Array {
  const samples = new Float32Array(Math.max(0, end));
  const { frequency = 440, gain = 1, filter, vibrato } = voice;
  const oscillator = new Oscillator(voice.wave);
  const audioFilter = filter && new BiquadFilter(filter.type, filter.q ?? Math.SQRT1_2, sampleRate);

  const volumeAt = (sample: number): number => {
    const time = sample / sampleRate;
    const fade = Math.min(1, time / FADE_IN_SECONDS, (end - sample) / sampleRate / FADE_OUT_SECONDS);
    return evaluateCurve(gain, time) * Math.max(0, fade);
  };

  let volume = volumeAt(0);
  for (let from = 0; from < end; from += SAMPLES_PER_BLOCK) {
    const to = Math.min(from + SAMPLES_PER_BLOCK, end);
    const time = from / sampleRate;
    const vibratoHz = vibrato ? Math.sin(time * vibrato[0] * 2 * Math.PI) * vibrato[1] : 0;
    const phaseIncrement = Math.max(0, evaluateCurve(frequency, time) + vibratoHz) / sampleRate;
    audioFilter?.setCutoffFrequency(evaluateCurve(filter!.hz, time));

    const next = volumeAt(to);
    const volumeStep = (next - volume) / (to - from);
    for (let i = from; i < to; i++) {
      const sample = oscillator.nextSample(phaseIncrement);
      samples[i] = (audioFilter ? audioFilter.processSample(sample) : sample) * volume;
      volume += volumeStep;
    }
    volume = next;
  }
  return samples;
}

/** Applies the recipe's gain, or a lower one if the sound would be distorted by clipping. */
function applyGain(samples: Float32Array, gain: number): void {
  let peak = 0;
  for (let i = 0; i < samples.length; i++) peak = Math.max(peak, Math.abs(samples[i]));
  const factor = Math.min(gain, 1 / (peak || 1));
  for (let i = 0; i < samples.length; i++) samples[i] *= factor;
}
