import type { Knapsack } from './Knapsack';

/** The newest bag of each name. */
export const KMap = new Map<string, Knapsack>();
