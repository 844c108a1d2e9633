import type { Knapsack } from './Knapsack';

/** The latest bag of each name. */
export const KMap = new Map<string, Knapsack>();
