import { rmSync } from 'node:fs';

/**
 * Deletes a folder when this process ends. Errors are ignored, because Windows can't delete a folder in which another
 * process runs or a file is being read.
 */
export function deleteFolderAtExit(folder: string): void {
  process.once('exit', () => {
    try {
      rmSync(folder, { recursive: true, force: true });
    } catch {}
  });
}
