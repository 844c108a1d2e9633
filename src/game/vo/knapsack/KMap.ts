import type { Inventory } from './Inventory';

/** All bags by name. If two bags have the same name, the map contains the newer one. */
export const KMap = new Map<string, Inventory>();
