import { classNameOf } from '../core/registry';
import type { Asset, AssetClass } from './Asset';
import { Bundle, type Loaded, loadGate } from './Bundle';
import { BundleFiles, once } from './BundleFiles';
import { finishedLoads } from './finishedLoads';
import { makeRemote } from './makeRemote';
import type { Manifest } from './manifest';

const bundles = new Map<string, Bundle>();
const opening = new Map<string, Promise<Bundle>>();
const remotes = new Map<string, Promise<Asset>>();

async function open(name: string): Promise<Bundle> {
  const bundle = name === 'resources' ? assets.resources : new Bundle(name);
  try {
    bundle.list((await new BundleFiles(name).read('manifest.json', 'json')) as Manifest);
  } catch (error) {
    throw new Error(`Cannot open bundle "${name}": ${(error as Error).message}`, { cause: error });
  }
  bundles.set(name, bundle);
  return bundle;
}

/** Calls back in a later frame with what the job gives. */
function answer<T>(job: Promise<T>, done: Loaded<T>): void {
  finishedLoads.watch(() =>
    job.then(
      (result) => finishedLoads.deliver(() => done(null, result)),
      (error) => finishedLoads.deliver(() => done(error, null as T)),
    ),
  );
}

/** Everything that is loaded: the game's own bundle, others by name, and single files by address. */
export const assets = {
  resources: new Bundle('resources'),

  /** Null before it was loaded. */
  bundle(name: string): Bundle | null {
    return bundles.get(name) ?? null;
  },

  loadBundle(name: string, done: Loaded<Bundle>): void {
    answer(
      once(opening, name, () => open(name)),
      done,
    );
  },

  /** Promise form of `loadBundle`, for the game's own. */
  openResources(): Promise<Bundle> {
    return new Promise((resolve, reject) => {
      assets.loadBundle('resources', (error, bundle) => (error ? reject(error) : resolve(bundle)));
    });
  },

  /** The address's extension tells what it gives, unless `type` does; a texture when neither does. */
  loadRemote<T extends Asset = Asset>(url: string, done: Loaded<T>, type?: AssetClass<T>): void {
    const key = type ? `${classNameOf(type)} ${url}` : url;
    const load = async () => {
      const asset = await makeRemote(url, type);
      asset.forget = () => remotes.delete(key);
      return asset;
    };
    answer(once(remotes, key, load) as Promise<T>, done);
  },

  /** Promise form of `resources.load`. */
  load<T extends Asset>(path: string, type: AssetClass<T>): Promise<T> {
    return new Promise((resolve, reject) => {
      assets.resources.load(path, type, null, (error, asset) => (error ? reject(error) : resolve(asset)));
    });
  },

  /** Forced: whoever counted a reference too. */
  release(asset: Asset): void {
    asset.free();
  },

  isLoaderIdle(): boolean {
    return finishedLoads.idle;
  },
};

/** Forgets everything, for the next test. */
export function resetAssets(): void {
  assets.resources.clear();
  bundles.clear();
  opening.clear();
  remotes.clear();
  finishedLoads.clear();
  loadGate.wait = null;
}
