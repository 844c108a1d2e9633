import '../polyfills';
import { renderSound, type SoundRecipe } from '../audio';
import { encodeWav } from './encodeWav';

/** The global object that mini-app platforms provide in a worker. */
declare const worker: {
  onMessage(handler: (request: RenderRequest) => void): void;
  postMessage(result: RenderResult): void;
};

export interface RenderRequest {
  recipe: SoundRecipe;
  sampleRate: number;
  /** Whether to return the content of a WAV file instead of samples. */
  needsWavFile: boolean;
}

export interface RenderResult {
  /** Undefined if the sound can't be rendered. */
  sound?: ArrayBuffer;
}

/** Renders sounds in a worker, so that they never delay a frame. */
worker.onMessage(({ recipe, sampleRate, needsWavFile }) => {
  try {
    const samples = renderSound(recipe, sampleRate);
    worker.postMessage({ sound: needsWavFile ? encodeWav(samples, sampleRate) : samples.buffer });
  } catch {
    worker.postMessage({});
  }
});
