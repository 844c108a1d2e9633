import { rmSync } from 'node:fs';

/**
 * Lets a folder go with this process. Windows keeps one in which another process works or a file is being read: those are
 * over by then, and what still stays is no reason to fail.
 */
export function removeAtExit(folder: string): void {
  process.once('exit', () => {
    try {
      rmSync(folder, { recursive: true, force: true });
    } catch {}
  });
}
