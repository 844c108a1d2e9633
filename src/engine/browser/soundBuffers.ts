import type { SoundRecipe } from '../audio';
import { makeSounds } from '../screen/makeSounds';
import type { SoundDevice } from '../screen/Sound';
import type { SoundAnswer, SoundOrder } from './soundWorker';

/** Touches alone don't unlock sound in every browser, lifting the finger does. */
const GESTURES = ['pointerdown', 'pointerup', 'keydown'];
const SAMPLE_RATE = 44100;
/** Music has nothing so high that it would want more, and a minute of it takes half the memory. */
const MUSIC_RATE = SAMPLE_RATE / 2;
/** Seconds. */
const LONG = 5;

const waiting = new Map<
  number,
  { done: (samples: Float32Array<ArrayBuffer>) => void; failed: (error: unknown) => void }
>();
/** A click must not wait for the music. */
const workers: { short?: Worker; long?: Worker } = {};
let lastOrder = 0;

export const pageSound: SoundDevice = {
  open: () => new AudioContext({ latencyHint: 'interactive' }),
  soundOf: (clip) => (clip.source instanceof AudioBuffer ? clip.source : rendered(clip)),
  onGesture: (unlock) => {
    for (const gesture of GESTURES) addEventListener(gesture, unlock, { capture: true });
  },
};

const rendered = makeSounds(async (recipe: SoundRecipe) => {
  const sampleRate = recipe.seconds > LONG ? MUSIC_RATE : SAMPLE_RATE;
  const samples = await order(recipe, sampleRate);
  const buffer = new AudioBuffer({ length: samples.length, sampleRate });
  buffer.copyToChannel(samples, 0);
  return buffer;
});

export function decodeRecording(data: ArrayBuffer): Promise<AudioBuffer> {
  return new OfflineAudioContext(1, 1, SAMPLE_RATE).decodeAudioData(data);
}

function order(recipe: SoundRecipe, sampleRate: number): Promise<Float32Array<ArrayBuffer>> {
  const length = recipe.seconds > LONG ? 'long' : 'short';
  workers[length] ??= openWorker();
  const order: SoundOrder = { id: ++lastOrder, recipe, sampleRate };
  workers[length].postMessage(order);
  return new Promise((done, failed) => waiting.set(order.id, { done, failed }));
}

function openWorker(): Worker {
  const worker = new Worker(new URL('./soundWorker.ts', import.meta.url), { type: 'module' });
  worker.addEventListener('message', ({ data }: MessageEvent<SoundAnswer>) => {
    const order = waiting.get(data.id)!;
    waiting.delete(data.id);
    if ('samples' in data) order.done(data.samples);
    else order.failed(data.error);
  });
  return worker;
}
