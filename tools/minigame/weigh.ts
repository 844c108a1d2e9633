import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { MAIN } from './packages';

/** Bytes: what most hosts allow. */
const MAIN_LIMIT = 4_000_000;
const WHOLE_LIMIT = 20_000_000;

/**
 * Prints the sizes of the packages, whose folders are given by name; hosts would refuse one that is too large. All that the
 * build has made is listed: what else lies there isn't packed.
 */
export function weigh(outDir: string, built: string[], folders: Record<string, string>): void {
  const whole = built.reduce((sum, name) => sum + sizeOf(join(outDir, name)), 0);
  const others = Object.entries(folders).map(
    ([name, folder]) => [name, sizeOf(join(outDir, folder))] as const,
  );
  const main = others.reduce((rest, [, size]) => rest - size, whole);

  say(MAIN, main, MAIN_LIMIT);
  for (const [name, size] of others) say(name, size);
  say('together', whole, WHOLE_LIMIT);
  if (main > MAIN_LIMIT)
    throw new Error('The main package is too large: tools/minigame/packages.ts divides them');
  if (whole > WHOLE_LIMIT) throw new Error('The packages are too large together');
}

function sizeOf(path: string): number {
  const entry = statSync(path);
  if (!entry.isDirectory()) return entry.size;
  return readdirSync(path).reduce((sum, name) => sum + sizeOf(join(path, name)), 0);
}

function say(name: string, size: number, limit?: number): void {
  const megabytes = (bytes: number) => (bytes / 1_000_000).toFixed(2);
  console.log(
    `  ${name.padEnd(12)}${megabytes(size).padStart(6)} MB${limit ? ` of ${megabytes(limit)}` : ''}`,
  );
}
