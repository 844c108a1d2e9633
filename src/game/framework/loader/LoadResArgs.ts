import { Asset, type AssetClass, assets, Bundle, type Loaded, type Progress } from '#engine';
import { Log } from '#game/framework/Log';

/** One load request. */
export class LoadResArgs {
  /** A path inside the bundle, or an address that begins with "https:". */
  url = '';
  urls: string[] | null = null;
  type: AssetClass | null = null;
  onProgess: Progress | null = null;
  onCompleted: Loaded<never> | null = null;
  bundle: Bundle = assets.resources;
}

/**
 * A load: a path, then what is needed of asset type, progress, completion and bundle, in this order; null stands for
 * what is left out in between.
 */
export interface Load {
  (request: LoadResArgs): void;
  <T>(url: string, done?: Loaded<T> | null): void;
  <T extends Asset>(url: string, type: AssetClass<T> | null, done?: Loaded<T> | null): void;
  <T extends Asset>(
    url: string,
    type: AssetClass<T> | null,
    progress: Progress | null,
    done: Loaded<T> | null,
    bundle?: Bundle | null,
  ): void;
}

/** A load of several assets: all of a folder, or a list of paths. */
export interface LoadMany {
  (request: LoadResArgs): void;
  <T>(url: string | string[], done?: Loaded<T[]> | null): void;
  <T extends Asset>(url: string | string[], type: AssetClass<T> | null, done?: Loaded<T[]> | null): void;
  <T extends Asset>(
    url: string | string[],
    type: AssetClass<T> | null,
    progress: Progress | null,
    done: Loaded<T[]> | null,
    bundle?: Bundle | null,
  ): void;
}

const isFunction = (thing: unknown): boolean => typeof thing === 'function';
const isAssetClass = (thing: unknown): thing is AssetClass =>
  thing === Asset || (isFunction(thing) && (thing as AssetClass).prototype instanceof Asset);

/** Sorts a loose argument list into a request; null when it doesn't begin with a path. */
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
    else if (isFunction(args[i + 1])) request.onProgess = arg as Progress;
    else request.onCompleted = arg as Loaded<never>;
  }
  return request;
}
