import { classByName } from '../core/registry';

// biome-ignore lint/suspicious/noExplicitAny: constructors of assets differ, and nobody calls them here
export type AssetClass<T extends Asset = Asset> = abstract new (...args: any[]) => T;

/**
 * Base of everything that is loaded by path. Whoever keeps an asset counts a reference on it; when the last is
 * dropped the bundle forgets it. The object itself still works then: what shows it goes on showing it.
 */
export class Asset {
  /** The last segment of the path. */
  name = '';
  path = '';

  /** Told when the asset is freed. */
  forget: ((asset: Asset) => void) | null = null;

  private counted = 0;
  private freed = false;
  private parts: readonly Asset[] = [];

  get refs(): number {
    return this.counted;
  }

  /** False once it was freed. */
  get isValid(): boolean {
    return !this.freed;
  }

  addRef(): this {
    this.counted++;
    return this;
  }

  decRef(): this {
    if (this.counted > 0 && --this.counted === 0) this.free();
    return this;
  }

  free(): void {
    if (this.freed) return;
    this.freed = true;
    this.forget?.(this);
    for (const part of this.parts) part.decRef();
  }

  /** It stands now, and keeps the assets that it needs for as long as it does. */
  loaded(parts: readonly Asset[]): void {
    this.freed = false;
    this.parts = parts;
    for (const part of parts) part.addRef();
  }

  /** One of the assets that this one needs; `type` is a class or its registered name. */
  used<T extends Asset = Asset>(path: string, type: AssetClass<T> | string): T | null {
    const wanted = typeof type === 'string' ? classByName<T>(type) : type;
    return (this.parts.find((part) => part.path === path && wanted && part instanceof wanted) as T) ?? null;
  }
}
