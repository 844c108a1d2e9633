import type { FileType } from '../core/platform';
import { Rect } from '../core/rect';
import { registerClass } from '../core/registry';
import { Size } from '../core/size';
import { AnimationClip } from './AnimationClip';
import { Asset } from './Asset';
import type { BundleFileLoader } from './BundleFileLoader';
import { AudioClip, JsonAsset, Material, Prefab, SkeletonData, TextAsset } from './dataAssets';
import type { AssetEntry, DataAssetEntry, SpriteFrameEntry } from './manifest';
import { SpriteFrame } from './SpriteFrame';
import { Texture } from './Texture';

/** All asset types that a manifest or a prefab can refer to. */
export const assetClasses = {
  Asset,
  SpriteFrame,
  Texture,
  Prefab,
  SkeletonData,
  AudioClip,
  TextAsset,
  JsonAsset,
  Material,
  AnimationClip,
};
for (const [name, type] of Object.entries(assetClasses)) registerClass(name, type);

/** File type for each asset type. It only applies to files that contain a single asset. */
const FILE_TYPE_BY_ASSET_TYPE: Record<DataAssetEntry['type'], FileType> = {
  Prefab: 'json',
  SkeletonData: 'json',
  TextAsset: 'text',
  JsonAsset: 'json',
  AudioClip: 'audio',
};

export async function loadAsset(files: BundleFileLoader, path: string, entry: AssetEntry): Promise<Asset> {
  if (entry.type === 'SpriteFrame') return createSpriteFrame(await files.loadTexture(entry.file), entry);
  const { type, file, isInSharedFile } = entry;
  const content = await (isInSharedFile
    ? files.readPackedAsset(file, path)
    : files.readFile(file, FILE_TYPE_BY_ASSET_TYPE[type]));
  return new assetClasses[type](content as never);
}

function createSpriteFrame(texture: Texture, { rect, size, trim, border }: SpriteFrameEntry): SpriteFrame {
  return new SpriteFrame(texture, new Rect(...rect), {
    size: new Size(...size),
    contentArea: trim && new Rect(...trim),
    border: border && { left: border[0], right: border[1], top: border[2], bottom: border[3] },
  });
}
