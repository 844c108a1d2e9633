/*
 * Answers each render request with one message that repeats the request's id, so that replies can
 * be matched, and holds either samples or the error.
 */
import '../polyfills';
import { renderSound, type SoundRecipe } from '../audio';

export interface RenderRequest {
  id: number;
  recipe: SoundRecipe;
  sampleRate: number;
}
export type RenderResult = { id: number } & ({ samples: Float32Array<ArrayBuffer> } | { error: unknown });

/** Renders sounds in a worker, so that they never delay a frame. */
addEventListener('message', ({ data: { id, recipe, sampleRate } }: MessageEvent<RenderRequest>) => {
  try {
    const samples = renderSound(recipe, sampleRate);
    // Transferring the buffer avoids a copy, but `samples` is detached here afterwards.
    sendResult({ id, samples }, [samples.buffer]);
  } catch (error) {
    sendResult({ id, error });
  }
});

function sendResult(message: RenderResult, transfer: Transferable[] = []): void {
  postMessage(message, { transfer });
}
