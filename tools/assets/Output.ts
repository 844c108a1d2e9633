import { existsSync, mkdirSync, readdirSync, rmSync, statSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import type { AssetEntry, Manifest } from '#engine/assets/manifest';
import type { AssetUse } from '../tables/checkTables';
import { hash } from './hash';
import { writeWhole } from './writeWhole';

/** A page that is open may still load files of the build before. */
const OLD_FILES_STAY_MS = 10 * 60 * 1000;

const KINDS: Record<string, AssetUse['kind']> = {
  img: 'picture',
  texture: 'picture',
  bones: 'skeleton',
  audio: 'sound',
  data: 'record',
};
export const kindOf = (path: string): AssetUse['kind'] => KINDS[path.split('/')[0]] ?? 'prefab';
const usedBy = (entry: AssetEntry): string[] => ('uses' in entry && entry.uses) || [];

/** The built folder: files whose names change with their content, and the manifest. */
export class Output {
  private readonly assets: Manifest['assets'] = {};
  private readonly files = new Set(['manifest.json']);
  /** Sources that could not be built; the others still are. */
  readonly problems: string[] = [];

  constructor(private readonly dir: string) {}

  /** Gives the name under which the manifest finds the file. */
  file(name: string, extension: string, content: string | Uint8Array): string {
    const file = `${name}.${hash(content)}.${extension}`;
    this.files.add(file);
    const path = join(this.dir, file);
    if (!existsSync(path)) {
      mkdirSync(dirname(path), { recursive: true });
      writeWhole(path, content);
    }
    return file;
  }

  json(name: string, value: unknown): string {
    return this.file(name, 'json', JSON.stringify(value));
  }

  add(path: string, entry: AssetEntry): void {
    this.assets[path] ??= [];
    this.assets[path].push(entry);
  }

  has(path: string): boolean {
    return path in this.assets;
  }

  /** Whether any path begins like this. */
  hasBeginning(path: string): boolean {
    return Object.keys(this.assets).some((name) => name.startsWith(path));
  }

  /** All that prefabs and rigs name. */
  uses(): AssetUse[] {
    return Object.entries(this.assets).flatMap(([where, entries]) =>
      entries.flatMap((entry) => usedBy(entry).map((name) => ({ kind: kindOf(name), name, where }))),
    );
  }

  /** Writes the manifest. What is named but missing is left out of what its users load. */
  finish(): void {
    for (const entry of Object.values(this.assets).flat()) {
      if ('uses' in entry) entry.uses = usedBy(entry).filter((path) => this.has(path));
    }
    const assets = Object.fromEntries(Object.entries(this.assets).sort(([a], [b]) => (a < b ? -1 : 1)));
    const manifest: Manifest = { assets };
    mkdirSync(this.dir, { recursive: true });
    writeWhole(join(this.dir, 'manifest.json'), JSON.stringify(manifest));
    for (const entry of readdirSync(this.dir, { recursive: true, withFileTypes: true })) {
      const path = join(entry.parentPath, entry.name);
      const stale = entry.isFile() && !this.files.has(relative(this.dir, path).replaceAll('\\', '/'));
      if (stale && Date.now() - statSync(path).mtimeMs > OLD_FILES_STAY_MS) rmSync(path, { force: true });
    }
  }
}
