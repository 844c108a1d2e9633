/*
 * Shortens a SHA-1 digest of the given parts to 12 hexadecimal digits.
 */
import { createHash } from 'node:crypto';

export const hash = (...parts: (string | Uint8Array)[]): string => {
  const digest = createHash('sha1');
  // The zero byte after each part makes ('ab', 'c') and ('a', 'bc') differ.
  for (const part of parts) digest.update(part).update('\0');
  return digest.digest('hex').slice(0, 12);
};
