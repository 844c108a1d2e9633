import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { FileKind } from '../core/host';

/** Files of the built game, as the browser would fetch them; pictures only by their size. */
export function readBuilt(bundle: string, file: string, kind: FileKind): unknown {
  const bytes = readFileSync(join('dist', bundle, file));
  if (kind === 'text') return bytes.toString();
  if (kind === 'image') return pictureSize(bytes);
  return kind === 'json' || file.endsWith('.json') ? JSON.parse(bytes.toString()) : { duration: 1 };
}

/** PNG files begin with a fixed header that holds width and height. */
function pictureSize(bytes: Buffer): { width: number; height: number } {
  return { width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) };
}
