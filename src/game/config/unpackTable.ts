import lzString from 'lz-string';
import type { RowMap } from './TConfig';

/** Unpacks the rows of a table from compressed JSON in Base64. */
export function unpackTable(text: string): RowMap<object> {
  const rows: unknown = JSON.parse(lzString.decompressFromBase64(text) || 'null');
  if (typeof rows !== 'object' || rows === null || Array.isArray(rows))
    throw new Error('the text contains no rows');
  return rows as RowMap<object>;
}
