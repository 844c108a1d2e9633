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

const waiting = new Map<number, (sound?: ArrayBuffer) => void>();
let worker: MiniWorker | null | undefined;
let lastOrder = 0;

/** Renders a sound beside the game, or within it where the host has no worker: samples, or the content of a file. */
export async function renderBeside(recipe: SoundRecipe, isFile: boolean): Promise<ArrayBuffer> {
  worker ??= openWorker();
  const made = worker && (await order(worker, { id: ++lastOrder, recipe, sampleRate: SAMPLE_RATE, isFile }));
  if (made) return made;
  const samples = await renderBetweenFrames(recipe);
  return isFile ? wavOf(samples, SAMPLE_RATE) : samples.buffer;
}

async function renderBetweenFrames(recipe: SoundRecipe): Promise<Float32Array<ArrayBuffer>> {
  const steps = renderInSteps(recipe, SAMPLE_RATE);
  let rest = performance.now();
  for (;;) {
    const { done, value } = steps.next();
    if (done) return value;
    if (performance.now() - rest < BUSY_MS) continue;
    await new Promise((next) => setTimeout(next, BUSY_MS));
    rest = performance.now();
  }
}

function order(to: MiniWorker, order: SoundOrder): Promise<ArrayBuffer | undefined> {
  return new Promise((done) => {
    const answer = (sound?: ArrayBuffer) => {
      clearTimeout(timer);
      waiting.delete(order.id);
      done(sound);
    };
    const timer = setTimeout(() => {
      worker = null;
      answer();
    }, PATIENCE * 1000);
    waiting.set(order.id, answer);
    to.postMessage(order);
  });
}

function openWorker(): MiniWorker | null {
  try {
    const opened = mini.createWorker?.('workers/sound.js') ?? null;
    opened?.onMessage(({ id, sound }: SoundAnswer) => waiting.get(id)?.(sound));
    return opened;
  } catch {
    // iPhones have none in their fast mode.
    return null;
  }
}
