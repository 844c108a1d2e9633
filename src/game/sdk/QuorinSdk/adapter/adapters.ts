import * as host from '#host';
import type { BaseSdk } from '../BaseSdk';

type Adapters = Record<string, (new () => BaseSdk) | undefined>;

let known: Adapters | undefined;

/** The adapter that this build holds, by the name that its platforms give it. Its own module may load after this one. */
export function adapters(): Adapters {
  known ??= { ...host };
  return known;
}
