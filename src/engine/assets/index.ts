export { AnimationClip, type PositionKey } from './AnimationClip';
export { Asset, type AssetClass } from './Asset';
export { assets } from './assets';
export { Bundle, type Loaded, type Progress } from './Bundle';
export {
  AudioClip,
  JsonAsset,
  Material,
  Prefab,
  SkeletonData,
  TextAsset,
} from './dataAssets';
export type { AssetEntry, Manifest } from './manifest';
export { NodeStore } from './NodeStore';
export { SpriteFrame } from './SpriteFrame';
export { Texture, type TextureSource } from './Texture';
