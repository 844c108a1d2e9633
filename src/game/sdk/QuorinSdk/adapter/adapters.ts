import * as host from '#host';
import type { BaseSdk } from '../BaseSdk';

type Adapters = Record<string, (new () => BaseSdk) | undefined>;

let adaptersByName: Adapters | undefined;

/**
 * Returns the adapter in this build, by the name that its platforms use for it. It is looked up on the first call,
 * because its module may load after this one.
 */
export function adapters(): Adapters {
  adaptersByName ??= { ...host };
  return adaptersByName;
}
