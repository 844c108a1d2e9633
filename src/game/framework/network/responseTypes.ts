import type { HttpResponse } from '#engine';

/** The format in which to return the body of a response. */
export type ResponseType = 'json' | 'text' | 'blob' | 'arraybuffer';

export const isBinaryType = (type: ResponseType): boolean => type === 'blob' || type === 'arraybuffer';

/** Returns the body in the given format. JSON is returned as text that still has to be parsed. */
export function getResponseBody({ text, bytes }: HttpResponse, type: ResponseType): unknown {
  if (type === 'arraybuffer') return bytes;
  return type === 'blob' ? new Blob([bytes ?? '']) : text;
}
