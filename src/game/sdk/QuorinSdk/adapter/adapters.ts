import * as adapterModule from '#platform';
import type { BaseSdk } from '../BaseSdk';

type AdapterClasses = Record<string, (new () => BaseSdk) | undefined>;

let adapterClasses: AdapterClasses | undefined;

/**
 * Returns the adapter that this build contains, by the name of its class. The map is created on the first call, because
 * the adapter's module may load after this one.
 */
export function getAdapterClasses(): AdapterClasses {
  adapterClasses ??= { ...adapterModule };
  return adapterClasses;
}
