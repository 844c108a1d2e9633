import { type FileType, platform } from '../core/platform';
import type { Asset, AssetClass } from './Asset';
import { AudioClip, JsonAsset, SkeletonData, TextAsset } from './dataAssets';
import { Texture } from './Texture';

/** The types of assets that can be loaded from a URL, and the file extensions that stand for them. */
const REMOTE_ASSET_TYPES = [
  { assetClass: Texture, fileType: 'image' },
  { assetClass: TextAsset, fileType: 'text', extensions: ['txt', 'atlas'] },
  { assetClass: JsonAsset, fileType: 'json', extensions: ['json'] },
  { assetClass: AudioClip, fileType: 'audio', extensions: ['mp3', 'ogg', 'wav', 'm4a'] },
  { assetClass: SkeletonData, fileType: 'json' },
] satisfies { assetClass: AssetClass; fileType: FileType; extensions?: string[] }[];
const [TEXTURE] = REMOTE_ASSET_TYPES;

export async function loadRemoteAsset(url: string, type?: AssetClass): Promise<Asset> {
  const file = /([^/?#]*)([?#]|$)/.exec(url)![1];
  const extension = file.slice(file.lastIndexOf('.') + 1).toLowerCase();
  const { assetClass, fileType } =
    REMOTE_ASSET_TYPES.find((remoteType) => remoteType.assetClass === type) ??
    REMOTE_ASSET_TYPES.find(({ extensions }) => extensions?.includes(extension)) ??
    TEXTURE;
  try {
    const asset = new assetClass((await platform.loadRemoteFile(url, fileType)) as never);
    asset.path = url;
    asset.name = file;
    return asset;
  } catch (error) {
    throw new Error(`Cannot load "${url}": ${(error as Error).message}`, { cause: error });
  }
}
