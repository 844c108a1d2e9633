export { type Goods, type GoodsKey, Inventory as Mgr } from './Inventory';
export { KMap } from './KMap';
