import * as host from '#host';
import type { BaseSdk } from '../BaseSdk';

/** The adapter that this build holds, by the name that its platforms give it. */
export const adapters: Record<string, (new () => BaseSdk) | undefined> = { ...host };
