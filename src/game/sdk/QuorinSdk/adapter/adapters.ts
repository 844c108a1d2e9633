import * as adapterModule from '#platform';
import type { BaseSdk } from '../BaseSdk';

type AdaptersByName = Record<string, (new () => BaseSdk) | undefined>;

let adaptersByName: AdaptersByName | undefined;

/**
 * Returns the adapter that this build contains, by the name of its class. The map is created on the first call, because
 * the adapter's module may load after this one.
 */
export function getAdaptersByName(): AdaptersByName {
  adaptersByName ??= { ...adapterModule };
  return adaptersByName;
}
