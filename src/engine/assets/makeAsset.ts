import type { FileKind } from '../core/host';
import { Rect } from '../core/rect';
import { registerClass } from '../core/registry';
import { Size } from '../core/size';
import { AnimationClip } from './AnimationClip';
import { Asset } from './Asset';
import type { BundleFiles } from './BundleFiles';
import { AudioClip, JsonAsset, Material, Prefab, SkeletonData, TextAsset } from './dataAssets';
import type { AssetEntry, DataEntry, PictureEntry } from './manifest';
import { SpriteFrame } from './SpriteFrame';
import { Texture } from './Texture';

/** Every kind of asset that a manifest or a prefab may name. */
export const assetTypes = {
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
for (const [name, type] of Object.entries(assetTypes)) registerClass(name, type);

/** How the file of an asset is read when it holds nothing else. */
const FILE_KINDS: Record<DataEntry['type'], FileKind> = {
  Prefab: 'json',
  SkeletonData: 'json',
  TextAsset: 'text',
  JsonAsset: 'json',
  AudioClip: 'audio',
};

/** Reads the asset of this path from its bundle's files. */
export async function makeAsset(files: BundleFiles, path: string, entry: AssetEntry): Promise<Asset> {
  if (entry.type === 'SpriteFrame') return makeFrame(await files.texture(entry.file), entry);
  const { type, file, isPacked } = entry;
  const content = await (isPacked ? files.packed(file, path) : files.read(file, FILE_KINDS[type]));
  return new assetTypes[type](content as never);
}

function makeFrame(texture: Texture, { rect, size, trim, border }: PictureEntry): SpriteFrame {
  return new SpriteFrame(texture, new Rect(...rect), {
    size: new Size(...size),
    trim: trim && new Rect(...trim),
    border: border && { left: border[0], right: border[1], top: border[2], bottom: border[3] },
  });
}
