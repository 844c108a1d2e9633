import lzString from 'lz-string';
import type { RowMap } from './TConfig';

/** The rows of a table from its shipped text: JSON, compressed, in Base64. */
export function unpackTable(text: string): RowMap<object> {
  const rows: unknown = JSON.parse(lzString.decompressFromBase64(text) || 'null');
  if (typeof rows !== 'object' || rows === null || Array.isArray(rows)) throw new Error('no row map inside');
  return rows as RowMap<object>;
}
