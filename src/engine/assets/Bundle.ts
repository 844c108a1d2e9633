import { getClassName } from '../core/registry';
import { findAssetPaths } from '../prefab/findAssetPaths';
import type { Asset, AssetClass } from './Asset';
import { BundleFileLoader, startOnce } from './BundleFileLoader';
import { Prefab } from './dataAssets';
import { assetClasses, loadAsset } from './loadAsset';
import { loadQueue } from './loadQueue';
import type { AssetEntry, Manifest } from './manifest';

export type LoadCallback<T> = (error: Error | null, asset: T) => void;
export type ProgressCallback = (finished: number, total: number) => void;

/**
 * Lets tests delay loads or make them fail. `beforeLoad` is called with the path of each asset before its files are
 * requested.
 */
export const assetLoadHooks: { beforeLoad: ((path: string) => Promise<void> | null) | null } = {
  beforeLoad: null,
};

/** An asset that can be loaded, either from the bundle's files or from memory. */
interface AssetSource {
  path: string;
  type: AssetClass;
  load(): Promise<Asset>;
  /** Returns the paths of the assets that this asset uses. */
  getDependencyPaths(): string[];
}

const matchesType = (source: AssetSource, type: AssetClass | null): boolean =>
  !type || source.type === type || source.type.prototype instanceof type;

/** A collection of assets that can be loaded by path and type. */
export class Bundle {
  private readonly sourcesByPath = new Map<string, AssetSource[]>();
  private readonly loadedAssetsByPath = new Map<string, Asset[]>();
  private readonly loadPromisesBySource = new Map<AssetSource, Promise<Asset>>();
  private fileLoader: BundleFileLoader;

  constructor(readonly name: string) {
    this.fileLoader = new BundleFileLoader(name);
  }

  /** Removes all assets, including those listed in the manifest. */
  clear(): void {
    this.sourcesByPath.clear();
    this.loadedAssetsByPath.clear();
    this.loadPromisesBySource.clear();
    this.fileLoader = new BundleFileLoader(this.name);
  }

  /** Makes all assets in the manifest available for loading. */
  addManifest(manifest: Manifest): void {
    for (const [path, entries] of Object.entries(manifest.assets)) {
      this.sourcesByPath.set(
        path,
        entries.map((entry) => this.createAssetSource(path, entry)),
      );
    }
  }

  /** Makes an asset that is already in memory available for loading. */
  addAsset(path: string, asset: Asset): void {
    const source: AssetSource = {
      path,
      type: asset.constructor as AssetClass,
      load: async () => asset,
      getDependencyPaths: () => (asset instanceof Prefab ? findAssetPaths(asset.data) : []),
    };
    this.sourcesByPath.set(path, [...(this.sourcesByPath.get(path) ?? []), source]);
  }

  /** Returns the asset if it is already loaded, otherwise null. */
  get<T extends Asset>(path: string, type: AssetClass<T>): T | null {
    const loaded = this.loadedAssetsByPath.get(path);
    if (loaded) for (const asset of loaded) if (asset instanceof type) return asset;
    return null;
  }

  getAssetPaths(dir = '', type: AssetClass | null = null): string[] {
    return this.findSourcesInFolder(dir, type).map((source) => source.path);
  }

  /**
   * Loads the asset at a path, or all assets at a list of paths. Without a type, the first asset at each path is
   * loaded.
   */
  load<T extends Asset>(
    path: string,
    type: AssetClass<T> | null,
    progress: ProgressCallback | null,
    done: LoadCallback<T> | null,
  ): void;
  load<T extends Asset>(
    paths: string[],
    type: AssetClass<T> | null,
    progress: ProgressCallback | null,
    done: LoadCallback<T[]> | null,
  ): void;
  load(
    path: string | string[],
    type: AssetClass | null,
    progress: ProgressCallback | null,
    done: LoadCallback<never> | null,
  ): void {
    const callback = done as LoadCallback<unknown> | null;
    const isList = Array.isArray(path);
    const sources = (isList ? path : [path]).map((one) => this.find(one, type));
    this.loadAll(sources, progress, (error, found) =>
      callback?.(error, isList ? found : (found?.[0] ?? null)),
    );
  }

  /** Loads an asset in advance, so that it is already in memory when `load` is called. */
  preload<T extends Asset>(
    path: string,
    type: AssetClass<T> | null,
    progress: ProgressCallback | null,
    done: LoadCallback<T> | null,
  ): void {
    this.load(path, type, progress, done);
  }

  loadDir<T extends Asset>(
    path: string,
    type: AssetClass<T> | null,
    progress: ProgressCallback | null,
    done: LoadCallback<T[]> | null,
  ): void {
    this.loadAll(this.findSourcesInFolder(path, type), progress, done as LoadCallback<Asset[] | null> | null);
  }

  preloadDir<T extends Asset>(
    path: string,
    type: AssetClass<T> | null,
    progress: ProgressCallback | null,
    done: LoadCallback<T[]> | null,
  ): void {
    this.loadDir(path, type, progress, done);
  }

  /** Frees the assets at this path, even if there are still references to them. */
  release(path: string): void {
    for (const asset of this.loadedAssetsByPath.get(path) ?? []) asset.free();
  }

  private createAssetSource(path: string, entry: AssetEntry): AssetSource {
    return {
      path,
      type: assetClasses[entry.type],
      load: () => loadAsset(this.fileLoader, path, entry),
      getDependencyPaths: () => (entry.type === 'SpriteFrame' ? [] : (entry.uses ?? [])),
    };
  }

  private findSourcesInFolder(dir: string, type: AssetClass | null): AssetSource[] {
    const folderPrefix = dir && !dir.endsWith('/') ? `${dir}/` : dir;
    return [...this.sourcesByPath]
      .filter(([path]) => path.startsWith(folderPrefix))
      .flatMap(([, sources]) => sources.filter((source) => matchesType(source, type)));
  }

  private find(path: string, type: AssetClass | null): AssetSource | Error {
    const source = this.sourcesByPath.get(path)?.find((one) => matchesType(one, type));
    return (
      source ?? new Error(`Bundle "${this.name}" has no ${type ? getClassName(type) : 'asset'} "${path}"`)
    );
  }

  /**
   * Calls `progress` after each asset. At the end, calls `done` with all assets or with the first error. All callbacks
   * run in later frames.
   */
  private loadAll(
    sources: (AssetSource | Error)[],
    progress: ProgressCallback | null,
    done: LoadCallback<Asset[] | null> | null,
  ): void {
    let finished = 0;
    const reportProgress = () => loadQueue.runInLaterFrame(() => progress?.(++finished, sources.length));
    loadQueue.startLoad(async () => {
      const results = await Promise.allSettled(
        sources.map((source) => this.getOrLoadAsset(source).finally(reportProgress)),
      );
      const failure = results.find((result) => result.status === 'rejected');
      const list = results.map((result) => (result.status === 'fulfilled' ? result.value : null)) as Asset[];
      loadQueue.runInLaterFrame(() => (failure ? done?.(failure.reason, null) : done?.(null, list)));
    });
  }

  private async getOrLoadAsset(source: AssetSource | Error): Promise<Asset> {
    if (source instanceof Error) throw source;
    const loaded = this.loadedAssetsByPath
      .get(source.path)
      ?.find((asset) => asset.constructor === source.type);
    return loaded ?? startOnce(this.loadPromisesBySource, source, () => this.loadWithDependencies(source));
  }

  /** Loads an asset and, at the same time, all assets that it uses. */
  private async loadWithDependencies(source: AssetSource): Promise<Asset> {
    const { path } = source;
    try {
      await assetLoadHooks.beforeLoad?.(path);
      const dependencies = source
        .getDependencyPaths()
        .flatMap((part) => this.sourcesByPath.get(part) ?? [this.find(part, null)]);
      const [asset, ...loadedDependencies] = await Promise.all([
        source.load(),
        ...dependencies.map((part) => this.getOrLoadAsset(part)),
      ]);
      return this.addToCache(path, asset, loadedDependencies);
    } catch (error) {
      throw new Error(`Cannot load ${getClassName(source.type)} "${path}": ${(error as Error).message}`, {
        cause: error,
      });
    } finally {
      this.loadPromisesBySource.delete(source);
    }
  }

  private addToCache(path: string, asset: Asset, dependencies: Asset[]): Asset {
    asset.path = path;
    asset.name = path.slice(path.lastIndexOf('/') + 1);
    asset.onFreed = (freed) => {
      const remaining = this.loadedAssetsByPath.get(path)?.filter((other) => other !== freed) ?? [];
      if (remaining.length > 0) this.loadedAssetsByPath.set(path, remaining);
      else this.loadedAssetsByPath.delete(path);
    };
    asset.finishLoading(dependencies);
    this.loadedAssetsByPath.set(path, [...(this.loadedAssetsByPath.get(path) ?? []), asset]);
    return asset;
  }
}
