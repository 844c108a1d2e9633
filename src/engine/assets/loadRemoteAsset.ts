import { platform } from '../core/platform';
import type { Asset, AssetClass } from './Asset';
import { AudioClip, JsonAsset, SkeletonData, TextAsset } from './dataAssets';
import type { SkeletonRig } from './SkeletonRig';
import { Texture, type TextureSource } from './Texture';

type RemoteAssetLoader = (url: string) => Promise<Asset>;

const loadTexture: RemoteAssetLoader = async (url) =>
  new Texture((await platform.loadRemoteFile(url, 'image')) as TextureSource);
const loadText: RemoteAssetLoader = async (url) =>
  new TextAsset((await platform.loadRemoteFile(url, 'text')) as string);
const loadJson: RemoteAssetLoader = async (url) => new JsonAsset(await platform.loadRemoteFile(url, 'json'));
const loadAudio: RemoteAssetLoader = async (url) =>
  new AudioClip((await platform.loadRemoteFile(url, 'audio')) as object);
const loadSkeleton: RemoteAssetLoader = async (url) =>
  new SkeletonData((await platform.loadRemoteFile(url, 'json')) as SkeletonRig);

const loadersByType = new Map<AssetClass, RemoteAssetLoader>([
  [Texture, loadTexture],
  [TextAsset, loadText],
  [JsonAsset, loadJson],
  [AudioClip, loadAudio],
  [SkeletonData, loadSkeleton],
]);

const loadersByExtension: Record<string, RemoteAssetLoader> = {
  txt: loadText,
  atlas: loadText,
  json: loadJson,
  mp3: loadAudio,
  ogg: loadAudio,
  wav: loadAudio,
  m4a: loadAudio,
};

export async function loadRemoteAsset(url: string, type?: AssetClass): Promise<Asset> {
  const file = /([^/?#]*)([?#]|$)/.exec(url)![1];
  const extension = file.slice(file.lastIndexOf('.') + 1).toLowerCase();
  const load = (type && loadersByType.get(type)) ?? loadersByExtension[extension] ?? loadTexture;
  try {
    const asset = await load(url);
    asset.path = url;
    asset.name = file;
    return asset;
  } catch (error) {
    throw new Error(`Cannot load "${url}": ${(error as Error).message}`, { cause: error });
  }
}
