import { getClassName } from '../core/registry';
import type { Asset, AssetClass } from './Asset';
import { assetLoadHooks, Bundle, type LoadCallback } from './Bundle';
import { BundleFileLoader, startOnce } from './BundleFileLoader';
import { loadQueue } from './loadQueue';
import { loadRemoteAsset } from './loadRemoteAsset';
import type { Manifest } from './manifest';

const bundlePromises = new Map<string, Promise<Bundle>>();
const remoteAssetPromises = new Map<string, Promise<Asset>>();

async function openBundle(name: string): Promise<Bundle> {
  const bundle = name === 'resources' ? assets.resources : new Bundle(name);
  try {
    bundle.addManifest((await new BundleFileLoader(name).readFile('manifest.json', 'json')) as Manifest);
  } catch (error) {
    throw new Error(`Cannot open bundle "${name}": ${(error as Error).message}`, { cause: error });
  }
  return bundle;
}

/** Passes the result of the promise to the callback in a later frame. */
function notifyWhenDone<T>(promise: Promise<T>, done: LoadCallback<T>): void {
  loadQueue.startLoad(() =>
    promise.then(
      (result) => loadQueue.runInLaterFrame(() => done(null, result)),
      (error) => loadQueue.runInLaterFrame(() => done(error, null as T)),
    ),
  );
}

/** Loads assets from the game's own bundle, from other bundles by name, and from single files by URL. */
export const assets = {
  resources: new Bundle('resources'),

  loadBundle(name: string, done: LoadCallback<Bundle>): void {
    notifyWhenDone(
      startOnce(bundlePromises, name, () => openBundle(name)),
      done,
    );
  },

  /** Loads the game's own bundle. Unlike `loadBundle`, this returns a promise. */
  loadResourcesBundle(): Promise<Bundle> {
    return new Promise((resolve, reject) => {
      assets.loadBundle('resources', (error, bundle) => (error ? reject(error) : resolve(bundle)));
    });
  },

  /**
   * Loads an asset from a URL. Without a type, the file extension determines the type. Files with unknown extensions
   * are loaded as textures.
   */
  loadRemote<T extends Asset = Asset>(url: string, done: LoadCallback<T>, type?: AssetClass<T>): void {
    const key = type ? `${getClassName(type)} ${url}` : url;
    const load = async () => {
      const asset = await loadRemoteAsset(url, type);
      asset.onFreed = () => remoteAssetPromises.delete(key);
      return asset;
    };
    notifyWhenDone(startOnce(remoteAssetPromises, key, load) as Promise<T>, done);
  },

  /** Loads an asset from the game's own bundle. Unlike `resources.load`, this returns a promise. */
  load<T extends Asset>(path: string, type: AssetClass<T>): Promise<T> {
    return new Promise((resolve, reject) => {
      assets.resources.load(path, type, null, (error, asset) => (error ? reject(error) : resolve(asset)));
    });
  },

  /** Frees the asset, even if there are still references to it. */
  release(asset: Asset): void {
    asset.free();
  },

  isLoaderIdle(): boolean {
    return loadQueue.isIdle;
  },
};

/** Removes everything that was loaded, so that the next test starts without assets. */
export function resetAssets(): void {
  assets.resources.clear();
  bundlePromises.clear();
  remoteAssetPromises.clear();
  loadQueue.clear();
  assetLoadHooks.beforeLoad = null;
}
