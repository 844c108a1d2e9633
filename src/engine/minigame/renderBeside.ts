import { renderInSteps, type SoundRecipe } from '../audio';
import { type MiniWorker, mini } from './api';
import type { SoundAnswer, SoundOrder } from './soundWorker';
import { wavOf } from './wavOf';

/** All hosts play it, and half as many samples are made in half the time. */
export const SAMPLE_RATE = 22050;
/** Seconds after which a worker is taken for one that doesn't run. */
const PATIENCE = 10;
/** So long may a frame be late for a sound, and then comes one in time. */
const BUSY_MS = 8;

interface Job {
  recipe: SoundRecipe;
  isFile: boolean;
  done(sound: ArrayBuffer): void;
  failed(error: unknown): void;
}

/** Hosts have one worker at most, and a click must not wait for the music: the shortest come first. */
const queue: Job[] = [];
let isBusy = false;
let worker: MiniWorker | null | undefined;
let hear: (answer: SoundAnswer) => void = () => {};

/** Renders a sound beside the game, or between its frames where the host has no worker: samples, or a file's content. */
export function renderBeside(recipe: SoundRecipe, isFile: boolean): Promise<ArrayBuffer> {
  return new Promise((done, failed) => {
    queue.push({ recipe, isFile, done, failed });
    queue.sort((a, b) => a.recipe.seconds - b.recipe.seconds);
    if (!isBusy) void work();
  });
}

async function work(): Promise<void> {
  isBusy = true;
  if (worker === undefined) worker = openWorker();
  for (let job = queue.shift(); job; job = queue.shift()) {
    try {
      job.done((await renderByWorker(job)) ?? (await renderBetweenFrames(job)));
    } catch (error) {
      job.failed(error);
    }
  }
  isBusy = false;
}

async function renderByWorker({ recipe, isFile }: Job): Promise<ArrayBuffer | undefined> {
  if (!worker) return undefined;
  worker.postMessage({ recipe, isFile, sampleRate: SAMPLE_RATE } satisfies SoundOrder);
  let timer: ReturnType<typeof setTimeout>;
  const answer = await new Promise<SoundAnswer | null>((done) => {
    hear = done;
    timer = setTimeout(() => done(null), PATIENCE * 1000);
  });
  clearTimeout(timer!);
  // Some hosts carry only what a text can say: there the samples don't arrive.
  if (!answer?.sound?.byteLength) worker = null;
  return worker ? answer!.sound : undefined;
}

async function renderBetweenFrames({ recipe, isFile }: Job): Promise<ArrayBuffer> {
  const steps = renderInSteps(recipe, SAMPLE_RATE);
  let rest = performance.now();
  for (;;) {
    const { done, value } = steps.next();
    if (done) return isFile ? wavOf(value, SAMPLE_RATE) : value.buffer;
    if (performance.now() - rest < BUSY_MS) continue;
    await new Promise((next) => setTimeout(next, BUSY_MS));
    rest = performance.now();
  }
}

function openWorker(): MiniWorker | null {
  try {
    const opened = mini.createWorker?.('workers/sound.js') ?? null;
    opened?.onMessage((answer) => hear(answer));
    return opened;
  } catch {
    // iPhones have none in their fast mode.
    return null;
  }
}
