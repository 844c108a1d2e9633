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
/** Milliseconds until the code of a worker is requested again after an error. */
const WORKER_RETRY_DELAY_MS = 3000;

/** Long sounds have their own worker, so that a click sound doesn't have to wait for music. */
type WorkerName = 'short' | 'long';

interface PendingSound {
  workerName: WorkerName;
  request: RenderRequest;
  done(samples: Float32Array<ArrayBuffer>): void;
  failed(error: unknown): void;
}

/** Sounds that haven't been rendered yet, keyed by the ID of their request. */
const pendingSounds = new Map<number, PendingSound>();
/** Workers that render sounds. */
const soundWorkers: Partial<Record<WorkerName, Worker>> = {};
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
  const workerName = recipe.seconds > MAX_SHORT_SOUND_SECONDS ? 'long' : 'short';
  soundWorkers[workerName] ??= createSoundWorker(workerName);
  const request: RenderRequest = { id: ++lastRequestId, recipe, sampleRate };
  soundWorkers[workerName].postMessage(request);
  return new Promise((done, failed) => {
    pendingSounds.set(request.id, { workerName, request, done, failed });
  });
}

function createSoundWorker(name: WorkerName): Worker {
  const worker = new Worker(new URL('./soundWorker.ts', import.meta.url), { type: 'module' });
  worker.addEventListener('message', ({ data }: MessageEvent<RenderResult>) => {
    const sound = pendingSounds.get(data.id)!;
    pendingSounds.delete(data.id);
    if ('samples' in data) sound.done(data.samples);
    else sound.failed(data.error);
  });
  // If the code of the worker fails to load, the worker never answers, and the game would stay silent.
  worker.addEventListener('error', () => setTimeout(() => replaceSoundWorker(name), WORKER_RETRY_DELAY_MS));
  return worker;
}

/** Creates the worker again, and sends it the requests that the old one hasn't answered. */
function replaceSoundWorker(name: WorkerName): void {
  soundWorkers[name]?.terminate();
  const worker = createSoundWorker(name);
  soundWorkers[name] = worker;
  for (const { workerName, request } of pendingSounds.values())
    if (workerName === name) worker.postMessage(request);
}
