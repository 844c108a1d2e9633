import { Asset, assets } from '#engine';
import { type LoadFunction, type LoadManyFunction, type LoadResArgs, makeLoadResArgs } from './LoadResArgs';
import { ResKeeper } from './ResKeeper';

type CompletionCallback = (error: Error | null, asset: unknown) => void;

const createCompletionCallback = (request: LoadResArgs): CompletionCallback => {
  const done = request.onCompleted as CompletionCallback | null;
  return (error, asset) => done?.(error, asset);
};

/** Loads assets. If an asset is already in memory, the callback runs synchronously. */
export class AssetLoader {
  private _resKeeper: ResKeeper | null = null;

  static makeLoadResArgs(...args: unknown[]): LoadResArgs | null {
    return makeLoadResArgs(args);
  }

  readonly loadRes: LoadFunction = (...args: unknown[]): void => {
    const request = makeLoadResArgs(args);
    if (!request || this.completeIfLoaded(request)) return;
    const { url, type, onProgess, bundle } = request;
    if (url.startsWith('https:')) assets.loadRemote(url, createCompletionCallback(request));
    else bundle.load(url, type, onProgess, createCompletionCallback(request));
  };

  readonly preloadRes: LoadFunction = (...args: unknown[]): void => {
    const request = makeLoadResArgs(args);
    if (!request || this.completeIfLoaded(request)) return;
    request.bundle.preload(request.url, request.type, request.onProgess, createCompletionCallback(request));
  };

  readonly loadResDir: LoadManyFunction = (...args: unknown[]): void => {
    const request = makeLoadResArgs(args);
    request?.bundle.loadDir(request.url, request.type, request.onProgess, createCompletionCallback(request));
  };

  readonly preloadResDir: LoadManyFunction = (...args: unknown[]): void => {
    const request = makeLoadResArgs(args);
    request?.bundle.preloadDir(
      request.url,
      request.type,
      request.onProgess,
      createCompletionCallback(request),
    );
  };

  readonly loadArray: LoadManyFunction = (...args: unknown[]): void => {
    const request = makeLoadResArgs(args);
    request?.bundle.load(
      request.urls ?? [],
      request.type,
      request.onProgess,
      createCompletionCallback(request),
    );
  };

  releaseAsset(asset: Asset | null | undefined): void {
    if (asset) assets.release(asset);
  }

  /** Returns the keeper of assets that don't belong to a node. These assets stay in memory until the game ends. */
  getResKeeper(): ResKeeper {
    this._resKeeper ??= new ResKeeper();
    return this._resKeeper;
  }

  private completeIfLoaded(request: LoadResArgs): boolean {
    const loaded = request.bundle.get(request.url, request.type ?? Asset);
    if (loaded) createCompletionCallback(request)(null, loaded);
    return !!loaded;
  }
}

export const assetLoader = new AssetLoader();
