import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { hash } from './hash';

export interface SourceFile {
  fullPath: string;
  /** Path relative to the searched folder, without the extension. */
  path: string;
}

/** Returns all files in the folder and its subfolders whose names match `ending`, sorted by path. */
export function findSourceFiles(folder: string, ending: RegExp): SourceFile[] {
  if (!existsSync(folder)) return [];
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((name) => ending.test(name))
    .map((name) => ({ fullPath: join(folder, name), path: name.replaceAll('\\', '/').replace(ending, '') }))
    .sort((a, b) => (a.path < b.path ? -1 : 1));
}

/** Returns a hash that changes with the code and JSON files in these folders, and with the installed packages. */
export function hashSourceFiles(...folders: string[]): string {
  const files = folders.flatMap((folder) =>
    findSourceFiles(folder, /\.(tsx?|json)$/).map(({ fullPath }) => fullPath),
  );
  return hash(...['package-lock.json', ...files].flatMap((file) => [file, readFileSync(file)]));
}

/** Returns the default export of a source module. */
export async function importDefault<T>(file: string): Promise<T> {
  return (await import(pathToFileURL(resolve(file)).href)).default;
}

/**
 * Returns the result of `read`. If it fails, adds the error to `problems` and returns null, so that the other sources
 * are still built.
 */
export async function readOrReportProblem<T>(
  problems: string[],
  source: string,
  read: () => T | Promise<T>,
): Promise<T | null> {
  try {
    return await read();
  } catch (error) {
    problems.push(`${source}: ${(error as Error).message}`);
    return null;
  }
}

/** Groups items by the folder in their path, and keeps their order. */
export function groupByFolder<T extends { path: string }>(items: readonly T[]): Map<string, T[]> {
  const folders = new Map<string, T[]>();
  for (const item of items) {
    const folder = item.path.slice(0, item.path.lastIndexOf('/'));
    const members = folders.get(folder);
    if (members) members.push(item);
    else folders.set(folder, [item]);
  }
  return folders;
}
