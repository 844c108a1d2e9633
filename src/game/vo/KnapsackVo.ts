export * as KnapsackVo from './knapsack';
