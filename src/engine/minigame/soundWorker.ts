import '../newerFunctions';
import { renderSound, type SoundRecipe } from '../audio';
import { wavOf } from './wavOf';

/** What a host's worker has. */
declare const worker: {
  onMessage(handler: (order: SoundOrder) => void): void;
  postMessage(answer: SoundAnswer): void;
};

export interface SoundOrder {
  recipe: SoundRecipe;
  sampleRate: number;
  /** Wanted as a file's content, not as samples. */
  isFile: boolean;
}

export interface SoundAnswer {
  /** None when it can't be made. */
  sound?: ArrayBuffer;
}

/** Renders sounds beside the game, so that no frame waits for one. */
worker.onMessage(({ recipe, sampleRate, isFile }) => {
  try {
    const samples = renderSound(recipe, sampleRate);
    worker.postMessage({ sound: isFile ? wavOf(samples, sampleRate) : samples.buffer });
  } catch {
    worker.postMessage({});
  }
});
