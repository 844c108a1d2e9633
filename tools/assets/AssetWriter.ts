import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, utimesSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import type { AssetEntry, Manifest } from '#engine/assets/manifest';
import type { AssetReference } from '../tables/checkTables';
import { hash } from './hash';
import { writeAtomically } from './writeAtomically';

/** Files of earlier builds are kept for this many milliseconds, because a page that is still open may load them. */
const OLD_FILE_RETENTION_MS = 10 * 60 * 1000;

const ASSET_KIND_BY_FOLDER: Record<string, AssetReference['kind']> = {
  img: 'picture',
  texture: 'picture',
  bones: 'skeleton',
  audio: 'sound',
  data: 'record',
};
export const getAssetKind = (path: string): AssetReference['kind'] =>
  ASSET_KIND_BY_FOLDER[path.split('/')[0]] ?? 'prefab';
const getUsedAssetPaths = (entry: AssetEntry): string[] => ('uses' in entry && entry.uses) || [];

/**
 * The output folder of an asset build. It contains files whose names include a hash of their content, and a manifest
 * that lists them.
 */
export class AssetWriter {
  private readonly manifestAssets: Manifest['assets'] = {};
  private readonly writtenFileNames = new Set(['manifest.json']);
  /** Error messages for the sources that could not be built. The other sources are built anyway. */
  readonly errors: string[] = [];

  constructor(private readonly dir: string) {}

  /** Writes a file unless it already exists. Returns its name, which includes a hash of the content. */
  writeHashedFile(name: string, extension: string, content: string | Uint8Array): string {
    const file = `${name}.${hash(content)}.${extension}`;
    this.writtenFileNames.add(file);
    const path = join(this.dir, file);
    if (!existsSync(path)) {
      mkdirSync(dirname(path), { recursive: true });
      writeAtomically(path, content);
    }
    return file;
  }

  json(name: string, value: unknown): string {
    return this.writeHashedFile(name, 'json', JSON.stringify(value));
  }

  add(path: string, entry: AssetEntry): void {
    this.manifestAssets[path] ??= [];
    this.manifestAssets[path].push(entry);
  }

  has(path: string): boolean {
    return path in this.manifestAssets;
  }

  /** Whether the path of any asset starts with this text. */
  hasPathStartingWith(path: string): boolean {
    return Object.keys(this.manifestAssets).some((name) => name.startsWith(path));
  }

  /** Returns all references from prefabs and skeletons to other assets. */
  findReferences(): AssetReference[] {
    return Object.entries(this.manifestAssets).flatMap(([referenceLocation, entries]) =>
      entries.flatMap((entry) =>
        getUsedAssetPaths(entry).map((name) => ({ kind: getAssetKind(name), name, referenceLocation })),
      ),
    );
  }

  /**
   * Writes the manifest and deletes outdated files. References to missing assets are left out, so that the game doesn't
   * try to load them.
   */
  writeManifest(): void {
    for (const entry of Object.values(this.manifestAssets).flat()) {
      if ('uses' in entry) entry.uses = getUsedAssetPaths(entry).filter((path) => this.has(path));
    }
    const assets = Object.fromEntries(
      Object.entries(this.manifestAssets).sort(([a], [b]) => (a < b ? -1 : 1)),
    );
    const manifest: Manifest = { assets };
    const manifestPath = join(this.dir, 'manifest.json');
    const previousManifest = existsSync(manifestPath) ? readFileSync(manifestPath, 'utf8') : '';
    const neededFileNames = previousManifest + readBuiltPageManifest(this.dir);
    // Built pages load this copy, whose name contains a hash. See `resourcesPlugin`.
    this.json('manifest', manifest);
    writeAtomically(manifestPath, JSON.stringify(manifest));
    for (const entry of readdirSync(this.dir, { recursive: true, withFileTypes: true })) {
      const path = join(entry.parentPath, entry.name);
      const name = relative(this.dir, path).replaceAll('\\', '/');
      if (!entry.isFile() || this.writtenFileNames.has(name)) continue;
      // The time of an outdated file says when it was last needed.
      if (neededFileNames.includes(name)) utimesSync(path, new Date(), new Date());
      else if (Date.now() - statSync(path).mtimeMs > OLD_FILE_RETENTION_MS) rmSync(path, { force: true });
    }
  }
}

/**
 * Returns the name and the content of the manifest that the built page next to this folder loads. The page can be
 * published at any time, so its files have to be kept when the assets change.
 */
function readBuiltPageManifest(dir: string): string {
  const page = join(dir, '../index.html');
  const [name] = (existsSync(page) && /manifest\.\w+\.json/.exec(readFileSync(page, 'utf8'))) || [];
  return name && existsSync(join(dir, name)) ? name + readFileSync(join(dir, name), 'utf8') : '';
}
