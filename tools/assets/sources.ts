import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { hash } from './hash';

export interface SourceFile {
  file: string;
  /** Path below the folder, without extension. */
  path: string;
}

/** All files below a folder that end this way, in the order of their paths. */
export function sourceFiles(folder: string, ending: RegExp): SourceFile[] {
  if (!existsSync(folder)) return [];
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((name) => ending.test(name))
    .map((name) => ({ file: join(folder, name), path: name.replaceAll('\\', '/').replace(ending, '') }))
    .sort((a, b) => (a.path < b.path ? -1 : 1));
}

/** Changes with every change in the code and figures below these folders, or in the installed packages. */
export function codeHash(...folders: string[]): string {
  const files = folders.flatMap((folder) => sourceFiles(folder, /\.(tsx?|json)$/).map(({ file }) => file));
  return hash(...['package-lock.json', ...files].flatMap((file) => [file, readFileSync(file)]));
}

/** The default export of a source module. */
export async function readModule<T>(file: string): Promise<T> {
  return (await import(pathToFileURL(resolve(file)).href)).default;
}

/** Null when the source fails, which is noted: the others are still built. */
export async function attempt<T>(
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

/** Groups things by the folder that their path lies in, in the given order. */
export function byFolder<T extends { path: string }>(things: readonly T[]): Map<string, T[]> {
  const folders = new Map<string, T[]>();
  for (const thing of things) {
    const folder = thing.path.slice(0, thing.path.lastIndexOf('/'));
    const members = folders.get(folder);
    if (members) members.push(thing);
    else folders.set(folder, [thing]);
  }
  return folders;
}
