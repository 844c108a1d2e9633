import type { HttpAnswer } from '#engine';

/** How the body of an answer is wanted. */
export type ResponseType = 'json' | 'text' | 'blob' | 'arraybuffer';

export const isBinary = (type: ResponseType): boolean => type === 'blob' || type === 'arraybuffer';

/** The body in its form; JSON is still a text here. */
export function bodyOf({ text, bytes }: HttpAnswer, type: ResponseType): unknown {
  if (type === 'arraybuffer') return bytes;
  return type === 'blob' ? new Blob([bytes ?? '']) : text;
}
