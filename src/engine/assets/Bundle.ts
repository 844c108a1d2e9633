import { classNameOf } from '../core/registry';
import { assetsIn } from '../prefab/assetsIn';
import { Asset, type AssetClass } from './Asset';
import { BundleFiles, once } from './BundleFiles';
import { Prefab } from './dataAssets';
import { finishedLoads } from './finishedLoads';
import { assetTypes, makeAsset } from './makeAsset';
import type { AssetEntry, Manifest } from './manifest';

export type Loaded<T> = (error: Error | null, asset: T) => void;
export type Progress = (finished: number, total: number) => void;

/** Tests hold or fail loads here: asked for each path before its files are. */
export const loadGate: { wait: ((path: string) => Promise<void> | null) | null } = { wait: null };

/** One asset that can be loaded: from the bundle's files, or given by a test. */
interface Source {
  path: string;
  type: AssetClass;
  make(): Promise<Asset>;
  /** Paths of what the asset needs. */
  uses(): string[];
}

const fits = (source: Source, type: AssetClass | null): boolean =>
  !type || source.type === type || source.type.prototype instanceof type;

/** A set of assets under one root, found by path and type. */
export class Bundle {
  private readonly sources = new Map<string, Source[]>();
  private readonly held = new Map<string, Asset[]>();
  private readonly loading = new Map<Source, Promise<Asset>>();
  private files: BundleFiles;

  constructor(readonly name: string) {
    this.files = new BundleFiles(name);
  }

  /** Forgets everything, the manifest too. */
  clear(): void {
    this.sources.clear();
    this.held.clear();
    this.loading.clear();
    this.files = new BundleFiles(this.name);
  }

  /** Makes everything that the manifest lists loadable. */
  list(manifest: Manifest): void {
    for (const [path, entries] of Object.entries(manifest.assets)) {
      this.sources.set(
        path,
        entries.map((entry) => this.fromFile(path, entry)),
      );
    }
  }

  /** Makes an asset from memory loadable. */
  offer(path: string, asset: Asset): void {
    const source: Source = {
      path,
      type: asset.constructor as AssetClass,
      make: async () => asset,
      uses: () => (asset instanceof Prefab ? assetsIn(asset.data) : []),
    };
    this.sources.set(path, [...(this.sources.get(path) ?? []), source]);
  }

  /** What is loaded already; null when it isn't. */
  get<T extends Asset>(path: string, type: AssetClass<T>): T | null {
    const here = this.held.get(path);
    if (here) for (const asset of here) if (asset instanceof type) return asset;
    return null;
  }

  paths(dir = '', type: AssetClass | null = null): string[] {
    return this.inside(dir, type).map((source) => source.path);
  }

  /** The asset, or for a list of paths the list of assets; without a type, the first at each path. */
  load<T extends Asset>(
    path: string,
    type: AssetClass<T> | null,
    progress: Progress | null,
    done: Loaded<T> | null,
  ): void;
  load<T extends Asset>(
    paths: string[],
    type: AssetClass<T> | null,
    progress: Progress | null,
    done: Loaded<T[]> | null,
  ): void;
  load(
    path: string | string[],
    type: AssetClass | null,
    progress: Progress | null,
    done: Loaded<never> | null,
  ): void {
    const tell = done as Loaded<unknown> | null;
    const isList = Array.isArray(path);
    const wanted = (isList ? path : [path]).map((one) => this.find(one, type));
    this.loadEach(wanted, progress, (error, found) => tell?.(error, isList ? found : (found?.[0] ?? null)));
  }

  /** Loads ahead of need: a later load finds the asset here. */
  preload<T extends Asset>(
    path: string,
    type: AssetClass<T> | null,
    progress: Progress | null,
    done: Loaded<T> | null,
  ): void {
    this.load(path, type, progress, done);
  }

  loadDir<T extends Asset>(
    path: string,
    type: AssetClass<T> | null,
    progress: Progress | null,
    done: Loaded<T[]> | null,
  ): void {
    this.loadEach(this.inside(path, type), progress, done as Loaded<Asset[] | null> | null);
  }

  preloadDir<T extends Asset>(
    path: string,
    type: AssetClass<T> | null,
    progress: Progress | null,
    done: Loaded<T[]> | null,
  ): void {
    this.loadDir(path, type, progress, done);
  }

  /** Forced: whoever counted a reference too. */
  release(path: string, type: AssetClass = Asset): void {
    for (const asset of [...(this.held.get(path) ?? [])]) if (asset instanceof type) asset.free();
  }

  private fromFile(path: string, entry: AssetEntry): Source {
    return {
      path,
      type: assetTypes[entry.type],
      make: () => makeAsset(this.files, path, entry),
      uses: () => (entry.type === 'SpriteFrame' ? [] : (entry.uses ?? [])),
    };
  }

  private inside(dir: string, type: AssetClass | null): Source[] {
    const start = dir && !dir.endsWith('/') ? `${dir}/` : dir;
    return [...this.sources]
      .filter(([path]) => path.startsWith(start))
      .flatMap(([, sources]) => sources.filter((source) => fits(source, type)));
  }

  private find(path: string, type: AssetClass | null): Source | Error {
    const source = this.sources.get(path)?.find((one) => fits(one, type));
    return (
      source ?? new Error(`Bundle "${this.name}" has no ${type ? classNameOf(type) : 'asset'} "${path}"`)
    );
  }

  /** One progress report for each, then the list or the first failure; all in later frames. */
  private loadEach(
    wanted: (Source | Error)[],
    progress: Progress | null,
    done: Loaded<Asset[] | null> | null,
  ): void {
    let finished = 0;
    const report = () => finishedLoads.deliver(() => progress?.(++finished, wanted.length));
    finishedLoads.watch(async () => {
      const results = await Promise.allSettled(wanted.map((source) => this.obtain(source).finally(report)));
      const failure = results.find((result) => result.status === 'rejected');
      const list = results.map((result) => (result.status === 'fulfilled' ? result.value : null)) as Asset[];
      finishedLoads.deliver(() => (failure ? done?.(failure.reason, null) : done?.(null, list)));
    });
  }

  private async obtain(source: Source | Error): Promise<Asset> {
    if (source instanceof Error) throw source;
    const here = this.held.get(source.path)?.find((asset) => asset.constructor === source.type);
    return here ?? once(this.loading, source, () => this.make(source));
  }

  /** Reads an asset together with all that it needs, each in its own time. */
  private async make(source: Source): Promise<Asset> {
    const { path } = source;
    try {
      await loadGate.wait?.(path);
      const parts = source.uses().flatMap((part) => this.sources.get(part) ?? [this.find(part, null)]);
      const [asset, ...held] = await Promise.all([source.make(), ...parts.map((part) => this.obtain(part))]);
      return this.keep(path, asset, held);
    } catch (error) {
      throw new Error(`Cannot load ${classNameOf(source.type)} "${path}": ${(error as Error).message}`, {
        cause: error,
      });
    } finally {
      this.loading.delete(source);
    }
  }

  private keep(path: string, asset: Asset, parts: Asset[]): Asset {
    asset.path = path;
    asset.name = path.slice(path.lastIndexOf('/') + 1);
    asset.forget = (freed) => {
      const rest = this.held.get(path)?.filter((other) => other !== freed) ?? [];
      if (rest.length > 0) this.held.set(path, rest);
      else this.held.delete(path);
    };
    asset.loaded(parts);
    this.held.set(path, [...(this.held.get(path) ?? []), asset]);
    return asset;
  }
}
