import type { Knapsack } from './Knapsack';

/** All bags by name. If two bags have the same name, this is the newer one. */
export const KMap = new Map<string, Knapsack>();
