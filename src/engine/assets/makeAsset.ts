import { Rect } from '../core/rect';
import { registerClass } from '../core/registry';
import { Size } from '../core/size';
import type { PrefabData } from '../prefab/PrefabData';
import { AnimationClip } from './AnimationClip';
import { Asset } from './Asset';
import type { BundleFiles } from './BundleFiles';
import {
  AudioClip,
  JsonAsset,
  Material,
  Prefab,
  SkeletonData,
  type SkeletonRig,
  TextAsset,
} from './dataAssets';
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

/** Reads an asset from its bundle's files. */
export async function makeAsset(files: BundleFiles, entry: AssetEntry): Promise<Asset> {
  switch (entry.type) {
    case 'SpriteFrame':
      return makeFrame(await files.texture(entry.file), entry);
    case 'Texture':
      return files.texture(entry.file);
    case 'TextAsset':
      return new TextAsset(entry.key ? ((await data(files, entry)) as string) : await files.text(entry.file));
    case 'JsonAsset':
      return new JsonAsset(await data(files, entry));
    case 'Prefab':
      return new Prefab((await data(files, entry)) as PrefabData);
    case 'SkeletonData':
      return new SkeletonData((await data(files, entry)) as SkeletonRig);
    case 'AudioClip':
      // A sound without a key is a recording.
      return new AudioClip((await (entry.key ? data(files, entry) : files.audio(entry.file))) as object);
  }
}

const data = (files: BundleFiles, { file, key }: DataEntry): Promise<unknown> =>
  key ? files.packed(file, key) : files.json(file);

function makeFrame(texture: Texture, { rect, size, trim, border }: PictureEntry): SpriteFrame {
  return new SpriteFrame(texture, new Rect(...rect), {
    size: new Size(...size),
    trim: trim && new Rect(...trim),
    border: border && { left: border[0], right: border[1], top: border[2], bottom: border[3] },
  });
}
