import '../newerFunctions';
import { renderSound, type SoundRecipe } from '../audio';

export interface SoundOrder {
  id: number;
  recipe: SoundRecipe;
  sampleRate: number;
}
export type SoundAnswer = { id: number } & ({ samples: Float32Array<ArrayBuffer> } | { error: unknown });

/** Renders sounds beside the game, so that no frame waits for one. */
addEventListener('message', ({ data: { id, recipe, sampleRate } }: MessageEvent<SoundOrder>) => {
  try {
    const samples = renderSound(recipe, sampleRate);
    answer({ id, samples }, [samples.buffer]);
  } catch (error) {
    answer({ id, error });
  }
});

function answer(message: SoundAnswer, transfer: Transferable[] = []): void {
  postMessage(message, { transfer });
}
