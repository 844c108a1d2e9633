import type { SoundRecipe } from '../audio';
import { createCachedSoundLoader } from '../screen/createCachedSoundLoader';
import type { SoundDevice } from '../screen/Sound';
import type { RenderRequest, RenderResult } from './soundWorker';

/** Events after which browsers allow a page to play sound. Some browsers only allow it when the finger is lifted. */
const SOUND_UNLOCK_EVENTS = ['pointerdown', 'pointerup', 'keydown'];
const SAMPLE_RATE = 44100;
/** The sample rate of music, which contains no high frequencies. Half the rate needs only half the memory. */
const MUSIC_SAMPLE_RATE = SAMPLE_RATE / 2;
/** Sounds that last longer than this number of seconds are treated as music. */
const MAX_SHORT_SOUND_SECONDS = 5;

const pendingSoundRequests = new Map<
  number,
  { done: (samples: Float32Array<ArrayBuffer>) => void; failed: (error: unknown) => void }
>();
/**
 * Workers that render sounds. Long sounds have their own worker, so that a click sound doesn't have to wait for music.
 */
const soundWorkers: { short?: Worker; long?: Worker } = {};
let lastRequestId = 0;

export const browserSoundDevice: SoundDevice = {
  open: () => new AudioContext({ latencyHint: 'interactive' }),
  getSoundBuffer: (clip) =>
    clip.soundSource instanceof AudioBuffer ? clip.soundSource : renderSoundOnce(clip),
  onUserGesture: (unlock) => {
    for (const gesture of SOUND_UNLOCK_EVENTS) addEventListener(gesture, unlock, { capture: true });
  },
};

const renderSoundOnce = createCachedSoundLoader(async (recipe: SoundRecipe) => {
  const sampleRate = recipe.seconds > MAX_SHORT_SOUND_SECONDS ? MUSIC_SAMPLE_RATE : SAMPLE_RATE;
  const samples = await requestSoundSamples(recipe, sampleRate);
  const buffer = new AudioBuffer({ length: samples.length, sampleRate });
  buffer.copyToChannel(samples, 0);
  return buffer;
});

export function decodeAudioFile(data: ArrayBuffer): Promise<AudioBuffer> {
  return new OfflineAudioContext(1, 1, SAMPLE_RATE).decodeAudioData(data);
}

function requestSoundSamples(recipe: SoundRecipe, sampleRate: number): Promise<Float32Array<ArrayBuffer>> {
  const length = recipe.seconds > MAX_SHORT_SOUND_SECONDS ? 'long' : 'short';
  soundWorkers[length] ??= createSoundWorker();
  const request: RenderRequest = { id: ++lastRequestId, recipe, sampleRate };
  soundWorkers[length].postMessage(request);
  return new Promise((done, failed) => pendingSoundRequests.set(request.id, { done, failed }));
}

function createSoundWorker(): Worker {
  const worker = new Worker(new URL('./soundWorker.ts', import.meta.url), { type: 'module' });
  worker.addEventListener('message', ({ data }: MessageEvent<RenderResult>) => {
    const request = pendingSoundRequests.get(data.id)!;
    pendingSoundRequests.delete(data.id);
    if ('samples' in data) request.done(data.samples);
    else request.failed(data.error);
  });
  return worker;
}
