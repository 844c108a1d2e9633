import type { SoundRecipe } from '../audio';
import type { AudioHost } from '../core/host';
import { makeSounds } from '../screen/makeSounds';
import type { Audible } from '../screen/runFrames';
import { Sound, type SoundDevice } from '../screen/Sound';
import { mini } from './api';
import { FileSound } from './FileSound';
import { readBytes } from './files';
import { renderBeside, SAMPLE_RATE } from './renderBeside';

/** A recording is known by its path, all other sounds are made. */
export type SoundSource = SoundRecipe & { path?: string };

/** By Web Audio where the host has it, else by its players for recordings. */
export function openSound(): AudioHost & Audible {
  const open = mini.createWebAudioContext ?? mini.getAudioContext;
  if (!open) return new FileSound();
  const device: SoundDevice = {
    open: () => open.call(mini),
    soundOf,
    onGesture(unlock) {
      // Hosts play at once, but a call may have silenced them.
      setTimeout(unlock);
      mini.onTouchEnd(unlock);
    },
  };
  return new Sound(device);
}

const soundOf = makeSounds((source: SoundSource, context: AudioContext) =>
  source.path ? decode(source.path, context) : render(source, context),
);

async function render(recipe: SoundRecipe, context: AudioContext): Promise<AudioBuffer> {
  const samples = new Float32Array(await renderBeside(recipe, false));
  const buffer = context.createBuffer(1, samples.length, SAMPLE_RATE);
  buffer.getChannelData(0).set(samples);
  return buffer;
}

async function decode(path: string, context: AudioContext): Promise<AudioBuffer> {
  const recording = await readBytes(path);
  // Hosts answer by handlers alone.
  return new Promise((done, failed) => void context.decodeAudioData(recording, done, failed));
}
