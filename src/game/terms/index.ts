export { CompBase } from './CompBase';
export { DiffType, getDiffDef } from './difficulty';
export {
  GoodsType,
  getSelectVal,
  PopViewType,
  ProgressCode,
  Release,
  SelectType,
  SpawningPos,
  TweenType,
} from './enums';
export { getRarity, getRarityByStr, RarityType, strToRarityType } from './rarity';
