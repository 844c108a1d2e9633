import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { FileType } from '../core/platform';

/** Reads a file of the built game, as if the browser had downloaded it. For images, only the size is read. */
export function readBuiltAsset(bundle: string, file: string, type: FileType): unknown {
  const folder = join('dist', bundle);
  if (!existsSync(join(folder, 'manifest.json'))) {
    throw new Error('The assets are not built yet. Run "npm run assets" first.');
  }
  const bytes = readFileSync(join(folder, file));
  if (type === 'text') return bytes.toString();
  if (type === 'json') return JSON.parse(bytes.toString());
  return type === 'image' ? readWebpSize(bytes) : { duration: 1 };
}

/** Reads the size of a WebP image. Each WebP variant stores it in a different place. */
function readWebpSize(bytes: Buffer): { width: number; height: number } {
  const format = bytes.toString('latin1', 12, 16);
  if (format === 'VP8X') return { width: bytes.readUIntLE(24, 3) + 1, height: bytes.readUIntLE(27, 3) + 1 };
  if (format === 'VP8 ') {
    return { width: bytes.readUInt16LE(26) & 0x3fff, height: bytes.readUInt16LE(28) & 0x3fff };
  }
  const packed = bytes.readUInt32LE(21);
  return { width: (packed & 0x3fff) + 1, height: ((packed >> 14) & 0x3fff) + 1 };
}
