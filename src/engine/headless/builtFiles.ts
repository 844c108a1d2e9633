import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { FileKind } from '../core/host';

/** Files of the built game, as the browser would fetch them; pictures only by their size. */
export function readBuilt(bundle: string, file: string, kind: FileKind): unknown {
  const bytes = readFileSync(join('dist', bundle, file));
  if (kind === 'text') return bytes.toString();
  if (kind === 'json') return JSON.parse(bytes.toString());
  return kind === 'image' ? pictureSize(bytes) : { duration: 1 };
}

/** Atlases are WebP: lossless ones and those with alpha keep their size in different places. */
function pictureSize(bytes: Buffer): { width: number; height: number } {
  const format = bytes.toString('latin1', 12, 16);
  if (format === 'VP8X') return { width: bytes.readUIntLE(24, 3) + 1, height: bytes.readUIntLE(27, 3) + 1 };
  if (format === 'VP8 ') {
    return { width: bytes.readUInt16LE(26) & 0x3fff, height: bytes.readUInt16LE(28) & 0x3fff };
  }
  const packed = bytes.readUInt32LE(21);
  return { width: (packed & 0x3fff) + 1, height: ((packed >> 14) & 0x3fff) + 1 };
}
