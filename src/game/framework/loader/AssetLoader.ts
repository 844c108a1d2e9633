import { Asset, assets } from '#engine';
import { type Load, type LoadMany, type LoadResArgs, makeLoadResArgs } from './LoadResArgs';
import { ResKeeper } from './ResKeeper';

type Complete = (error: Error | null, asset: unknown) => void;

const completion = (request: LoadResArgs): Complete => {
  const done = request.onCompleted as Complete | null;
  return (error, asset) => done?.(error, asset);
};

/** Issues the raw loads. What the bundle already holds is delivered before the call returns. */
export class AssetLoader {
  private _resKeeper: ResKeeper | null = null;

  static makeLoadResArgs(...args: unknown[]): LoadResArgs | null {
    return makeLoadResArgs(args);
  }

  readonly loadRes: Load = (...args: unknown[]): void => {
    const request = makeLoadResArgs(args);
    if (!request || this.deliverHeld(request)) return;
    const { url, type, onProgess, bundle } = request;
    if (url.startsWith('https:')) assets.loadRemote(url, completion(request));
    else bundle.load(url, type, onProgess, completion(request));
  };

  readonly preloadRes: Load = (...args: unknown[]): void => {
    const request = makeLoadResArgs(args);
    if (!request || this.deliverHeld(request)) return;
    request.bundle.preload(request.url, request.type, request.onProgess, completion(request));
  };

  readonly loadResDir: LoadMany = (...args: unknown[]): void => {
    const request = makeLoadResArgs(args);
    request?.bundle.loadDir(request.url, request.type, request.onProgess, completion(request));
  };

  readonly preloadResDir: LoadMany = (...args: unknown[]): void => {
    const request = makeLoadResArgs(args);
    request?.bundle.preloadDir(request.url, request.type, request.onProgess, completion(request));
  };

  readonly loadArray: LoadMany = (...args: unknown[]): void => {
    const request = makeLoadResArgs(args);
    request?.bundle.load(request.urls ?? [], request.type, request.onProgess, completion(request));
  };

  releaseAsset(asset: Asset | null | undefined): void {
    if (asset) assets.release(asset);
  }

  /** Keeps what belongs to no node, for the whole run. */
  getResKeeper(): ResKeeper {
    this._resKeeper ??= new ResKeeper();
    return this._resKeeper;
  }

  private deliverHeld(request: LoadResArgs): boolean {
    const held = request.bundle.get(request.url, request.type ?? Asset);
    if (held) completion(request)(null, held);
    return !!held;
  }
}

export const assetLoader = new AssetLoader();
