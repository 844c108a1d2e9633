import type { BaseSdk } from '../BaseSdk';
import { WebDev } from './WebDev';

/** The adapters that this build holds, by the names that the platforms give them. */
export const adapters: Record<string, (new () => BaseSdk) | undefined> = { WebDev };
