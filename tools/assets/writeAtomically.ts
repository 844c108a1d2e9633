import { renameSync, writeFileSync } from 'node:fs';

/**
 * Writes a file under a temporary name and then renames it. This way, no other process ever reads a half-written file,
 * even if two builds run at once or one of them is stopped.
 */
export function writeAtomically(path: string, content: string | Uint8Array): void {
  const temporaryPath = `${path}.${process.pid}`;
  writeFileSync(temporaryPath, content);
  renameSync(temporaryPath, path);
}
