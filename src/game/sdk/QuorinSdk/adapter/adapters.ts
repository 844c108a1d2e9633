import * as adapterModule from '#host';
import type { BaseSdk } from '../BaseSdk';

type Adapters = Record<string, (new () => BaseSdk) | undefined>;

let adaptersByName: Adapters | undefined;

/**
 * Returns the adapter that this build contains, by the name of its class. The map is created on the first call, because
 * the adapter's module may load after this one.
 */
export function adapters(): Adapters {
  adaptersByName ??= { ...adapterModule };
  return adaptersByName;
}
