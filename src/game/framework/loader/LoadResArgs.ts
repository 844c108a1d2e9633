import { Asset, type AssetClass, assets, Bundle, type LoadCallback, type ProgressCallback } from '#engine';
import { Log } from '#game/framework/Log';

export class LoadResArgs {
  /** A path inside the bundle, or a URL that starts with "https:". */
  url = '';
  urls: string[] | null = null;
  type: AssetClass | null = null;
  onProgess: ProgressCallback | null = null;
  onCompleted: LoadCallback<never> | null = null;
  bundle: Bundle = assets.resources;
}

/**
 * Loads an asset. The path is followed by the asset type, the progress callback, the completion callback and the
 * bundle, in this order. All of them are optional. Pass null to skip one.
 */
export interface LoadFunction {
  (request: LoadResArgs): void;
  <T>(url: string, done?: LoadCallback<T> | null): void;
  <T extends Asset>(url: string, type: AssetClass<T> | null, done?: LoadCallback<T> | null): void;
  <T extends Asset>(
    url: string,
    type: AssetClass<T> | null,
    progress: ProgressCallback | null,
    done: LoadCallback<T> | null,
    bundle?: Bundle | null,
  ): void;
}

/** Loads several assets, either a whole folder or a list of paths. */
export interface LoadManyFunction {
  (request: LoadResArgs): void;
  <T>(url: string | string[], done?: LoadCallback<T[]> | null): void;
  <T extends Asset>(
    url: string | string[],
    type: AssetClass<T> | null,
    done?: LoadCallback<T[]> | null,
  ): void;
  <T extends Asset>(
    url: string | string[],
    type: AssetClass<T> | null,
    progress: ProgressCallback | null,
    done: LoadCallback<T[]> | null,
    bundle?: Bundle | null,
  ): void;
}

const isFunction = (value: unknown): boolean => typeof value === 'function';
const isAssetClass = (value: unknown): value is AssetClass =>
  value === Asset || (isFunction(value) && (value as AssetClass).prototype instanceof Asset);

/** Converts the arguments of a load function to a request. Returns null if the first argument isn't a path. */
export function makeLoadResArgs(args: readonly unknown[]): LoadResArgs | null {
  const [first] = args;
  if (args.length === 1 && first instanceof LoadResArgs) return first;

  const request = new LoadResArgs();
  if (typeof first === 'string') request.url = first;
  else if (Array.isArray(first)) request.urls = first;
  else {
    Log.error('_makeLoadResArgs error ', args);
    return null;
  }
  for (let i = 1; i < args.length; i++) {
    const arg = args[i];
    if (i === 1 && isAssetClass(arg)) request.type = arg;
    else if (i === args.length - 1 && arg instanceof Bundle) request.bundle = arg;
    else if (!isFunction(arg)) continue;
    else if (isFunction(args[i + 1])) request.onProgess = arg as ProgressCallback;
    else request.onCompleted = arg as LoadCallback<never>;
  }
  return request;
}
