import type { KwaiSdk } from './QuorinSdk/adapter/KwaiSdk';
import { quorinSdk } from './QuorinSdk/QuorinSdk';

type ShortcutState = Partial<
  Pick<KwaiSdk, '_canAddtodesk' | '_canAddtoCommon' | '_isaddtodestop' | '_isaddtocommonuse'>
>;

/**
 * Returns whether shortcuts to the game can be created on Kuaishou, and whether they exist. On other platforms, all
 * fields are undefined.
 */
export const getShortcutState = (): ShortcutState => quorinSdk.sdk as ShortcutState;
