export { KMap } from './KMap';
export { type Goods, type GoodsKey, Mgr } from './Mgr';
