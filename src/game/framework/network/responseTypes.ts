import type { HttpResponse } from '#engine';

/** Format in which a response body is returned. */
export type ResponseType = 'json' | 'text' | 'blob' | 'arraybuffer';

export const isBinaryResponseType = (type: ResponseType): boolean =>
  type === 'blob' || type === 'arraybuffer';

/** Returns a response body in the given format. JSON is returned as text and still has to be parsed. */
export function getResponseBody({ text, bytes }: HttpResponse, type: ResponseType): unknown {
  if (type === 'arraybuffer') return bytes;
  return type === 'blob' ? new Blob([bytes ?? '']) : text;
}
