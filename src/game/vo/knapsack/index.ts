export { KMap } from './KMap';
export { type Goods, type GoodsKey, Knapsack as Mgr } from './Knapsack';
