import { renderSoundInSteps, type SoundRecipe } from '../audio';
import { type MiniAppWorker, miniAppApi } from './api';
import { encodeWav } from './encodeWav';
import type { RenderRequest, RenderResult } from './soundWorker';

/** A sample rate that all platforms support. It is half the usual rate, which also halves the rendering time. */
export const SAMPLE_RATE = 22050;
/** Seconds after which a worker that doesn't respond is considered unavailable. */
const WORKER_TIMEOUT_SECONDS = 10;
/**
 * Maximum number of milliseconds for which rendering a sound may block the game. After that, the rendering pauses for
 * the same time.
 */
const MAX_SOUND_RENDERING_MS_PER_FRAME = 8;

interface RenderJob {
  recipe: SoundRecipe;
  needsWavFile: boolean;
  done(sound: ArrayBuffer): void;
  failed(error: unknown): void;
}

/**
 * The sounds that are waiting to be rendered, sorted by duration. Platforms provide only one worker, and a click sound
 * shouldn't have to wait for music.
 */
const queue: RenderJob[] = [];
let isRenderingSound = false;
let worker: MiniAppWorker | null | undefined;
let onWorkerResult: (result: RenderResult) => void = () => {};

/**
 * Renders a sound in a worker, or between frames if the platform has no worker. Returns the samples, or the content of
 * a WAV file if `needsWavFile` is true.
 */
export function renderSoundInBackground(recipe: SoundRecipe, needsWavFile: boolean): Promise<ArrayBuffer> {
  return new Promise((done, failed) => {
    queue.push({ recipe, needsWavFile, done, failed });
    queue.sort((a, b) => a.recipe.seconds - b.recipe.seconds);
    if (!isRenderingSound) void renderQueuedSounds();
  });
}

async function renderQueuedSounds(): Promise<void> {
  isRenderingSound = true;
  if (worker === undefined) worker = createSoundWorker();
  for (let job = queue.shift(); job; job = queue.shift()) {
    try {
      job.done((await renderSoundInWorker(job)) ?? (await renderSoundBetweenFrames(job)));
    } catch (error) {
      job.failed(error);
    }
  }
  isRenderingSound = false;
}

async function renderSoundInWorker({ recipe, needsWavFile }: RenderJob): Promise<ArrayBuffer | undefined> {
  if (!worker) return undefined;
  worker.postMessage({ recipe, needsWavFile, sampleRate: SAMPLE_RATE } satisfies RenderRequest);
  let timer: ReturnType<typeof setTimeout>;
  const result = await new Promise<RenderResult | null>((done) => {
    onWorkerResult = done;
    timer = setTimeout(() => done(null), WORKER_TIMEOUT_SECONDS * 1000);
  });
  clearTimeout(timer!);
  // On some platforms, messages can only contain text, so the samples don't arrive.
  if (!result?.sound?.byteLength) worker = null;
  return worker ? result!.sound : undefined;
}

async function renderSoundBetweenFrames({ recipe, needsWavFile }: RenderJob): Promise<ArrayBuffer> {
  const steps = renderSoundInSteps(recipe, SAMPLE_RATE);
  let resumeTime = performance.now();
  for (;;) {
    const { done, value } = steps.next();
    if (done) return needsWavFile ? encodeWav(value, SAMPLE_RATE) : value.buffer;
    if (performance.now() - resumeTime < MAX_SOUND_RENDERING_MS_PER_FRAME) continue;
    await new Promise((next) => setTimeout(next, MAX_SOUND_RENDERING_MS_PER_FRAME));
    resumeTime = performance.now();
  }
}

function createSoundWorker(): MiniAppWorker | null {
  try {
    const opened = miniAppApi.createWorker?.('workers/sound.js') ?? null;
    opened?.onMessage((result) => onWorkerResult(result));
    return opened;
  } catch {
    // iPhones don't support workers in their high-performance mode.
    return null;
  }
}
