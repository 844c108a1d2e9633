export { AnimationClip, type PositionKeyframe } from './AnimationClip';
export { Asset, type AssetClass } from './Asset';
export { assets } from './assets';
export { Bundle, type LoadCallback, type ProgressCallback } from './Bundle';
export {
  AudioClip,
  JsonAsset,
  Material,
  Prefab,
  SkeletonData,
  TextAsset,
} from './dataAssets';
export type { AssetEntry, Manifest } from './manifest';
export { SpriteFrame } from './SpriteFrame';
export { Texture, type TextureSource } from './Texture';
