import type { SoundRecipe } from '../audio';
import type { AudioOutput } from '../core/platform';
import { createCachedSoundLoader } from '../screen/createCachedSoundLoader';
import { Sound, type SoundDevice } from '../screen/Sound';
import type { PausableSound } from '../screen/startFrameLoop';
import { miniAppApi } from './api';
import { readBytes } from './files';
import { renderSoundInBackground, SAMPLE_RATE } from './renderSoundInBackground';
import { SoundFilePlayer } from './SoundFilePlayer';

/** Where a sound comes from. With a `path`, it is a recording. Without one, it is synthesised from the recipe. */
export type SoundSource = SoundRecipe & { path?: string };

/**
 * Creates the sound output. It uses Web Audio if the platform supports it, otherwise the platform's players for audio
 * files.
 */
export function createAudioOutput(): AudioOutput & PausableSound {
  const open = miniAppApi.createWebAudioContext ?? miniAppApi.getAudioContext;
  if (!open) return new SoundFilePlayer();
  const device: SoundDevice = {
    open: () => open.call(miniAppApi),
    getSoundBuffer,
    onUserGesture(unlock) {
      // Mini-app platforms allow sound from the start. A phone call may pause it, so each touch resumes it.
      setTimeout(unlock);
      miniAppApi.onTouchEnd(unlock);
    },
  };
  return new Sound(device);
}

const getSoundBuffer = createCachedSoundLoader((source: SoundSource, context: AudioContext) =>
  source.path ? loadAudioFile(source.path, context) : render(source, context),
);

async function render(recipe: SoundRecipe, context: AudioContext): Promise<AudioBuffer> {
  const samples = new Float32Array(await renderSoundInBackground(recipe, false));
  const buffer = context.createBuffer(1, samples.length, SAMPLE_RATE);
  buffer.getChannelData(0).set(samples);
  return buffer;
}

async function loadAudioFile(path: string, context: AudioContext): Promise<AudioBuffer> {
  const recording = await readBytes(path);
  // Mini-app platforms only call the handlers and don't return a promise.
  return new Promise((resolve, reject) => void context.decodeAudioData(recording, resolve, reject));
}
