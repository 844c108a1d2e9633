import { findClass } from '../core/registry';

// biome-ignore lint/suspicious/noExplicitAny: every asset class has its own constructor arguments
export type AssetClass<T extends Asset = Asset> = abstract new (...args: any[]) => T;

/**
 * Base class of everything that is loaded by path. Assets are reference-counted with `addRef` and `decRef`. When the
 * last reference is released, the bundle removes the asset from its cache, so the next load reads the file again.
 * Components that still display the asset can go on using it.
 */
export class Asset {
  /** The last part of the path, without the folders. */
  name = '';
  path = '';

  /** Called when the asset is freed. */
  onFreed: ((asset: Asset) => void) | null = null;

  private _refCount = 0;
  private isFreed = false;
  private dependencies: readonly Asset[] = [];

  get refCount(): number {
    return this._refCount;
  }

  /** False once the asset has been freed. */
  get isValid(): boolean {
    return !this.isFreed;
  }

  addRef(): this {
    this._refCount++;
    return this;
  }

  decRef(): this {
    if (this._refCount > 0 && --this._refCount === 0) this.free();
    return this;
  }

  free(): void {
    if (this.isFreed) return;
    this.isFreed = true;
    this.onFreed?.(this);
    for (const asset of this.dependencies) asset.decRef();
  }

  /** Marks the asset as loaded and retains its dependencies until it is freed. */
  finishLoading(dependencies: readonly Asset[]): void {
    this.isFreed = false;
    this.dependencies = dependencies;
    for (const asset of dependencies) asset.addRef();
  }

  /** Finds a dependency by path and type. `type` is a class or its registered name. */
  findDependency<T extends Asset = Asset>(path: string, type: AssetClass<T> | string): T | null {
    const assetClass = typeof type === 'string' ? findClass<T>(type) : type;
    return (
      (this.dependencies.find(
        (asset) => asset.path === path && assetClass && asset instanceof assetClass,
      ) as T) ?? null
    );
  }
}
