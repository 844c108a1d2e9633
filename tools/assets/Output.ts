import { existsSync, mkdirSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import type { AssetEntry, Manifest } from '../../src/engine/assets/manifest';
import { hash } from './hash';

/** A page that is open may still load files of the build before. */
const OLD_FILES_STAY_MS = 10 * 60 * 1000;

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
      writeFileSync(path, content);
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

  /** Missing assets are left out of what their users load; the list tells who misses what. */
  dropMissingUses(): { name: string; where: string }[] {
    const missing: { name: string; where: string }[] = [];
    for (const [where, entries] of Object.entries(this.assets)) {
      for (const entry of entries) {
        if (!('uses' in entry) || !entry.uses) continue;
        missing.push(...entry.uses.filter((name) => !this.has(name)).map((name) => ({ name, where })));
        entry.uses = entry.uses.filter((name) => this.has(name));
      }
    }
    return missing;
  }

  finish(): void {
    const assets = Object.fromEntries(Object.entries(this.assets).sort(([a], [b]) => (a < b ? -1 : 1)));
    const manifest: Manifest = { bundle: 'resources', assets };
    mkdirSync(this.dir, { recursive: true });
    writeFileSync(join(this.dir, 'manifest.json'), JSON.stringify(manifest));
    for (const entry of readdirSync(this.dir, { recursive: true, withFileTypes: true })) {
      const path = join(entry.parentPath, entry.name);
      const stale = entry.isFile() && !this.files.has(relative(this.dir, path).replaceAll('\\', '/'));
      if (stale && Date.now() - statSync(path).mtimeMs > OLD_FILES_STAY_MS) rmSync(path, { force: true });
    }
  }
}
