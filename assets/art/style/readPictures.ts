import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

const root = dirname(dirname(fileURLToPath(import.meta.url)));

/** Returns the SVG markup of all pictures by path, for the contact sheets. */
export async function readPictures(): Promise<Record<string, string>> {
  const pictures: Record<string, string> = {};
  for (const entry of readdirSync(root, { recursive: true, withFileTypes: true })) {
    const file = join(entry.parentPath, entry.name);
    if (/\.svg\.tsx?$/.test(file)) Object.assign(pictures, (await import(pathToFileURL(file).href)).default);
    else if (file.endsWith('.svg')) {
      pictures[relative(root, file).slice(0, -4).replaceAll('\\', '/')] = readFileSync(file, 'utf8');
    }
  }
  return pictures;
}
