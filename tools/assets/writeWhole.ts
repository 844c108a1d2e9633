import { renameSync, writeFileSync } from 'node:fs';

/** Two builds may run at once, or one may be stopped: nobody ever finds half a file. */
export function writeWhole(path: string, content: string | Uint8Array): void {
  const half = `${path}.${process.pid}`;
  writeFileSync(half, content);
  renameSync(half, path);
}
