import { host } from '../core/host';
import type { Asset, AssetClass } from './Asset';
import { AudioClip, JsonAsset, SkeletonData, TextAsset } from './dataAssets';
import type { SkeletonRig } from './SkeletonRig';
import { Texture, type TextureSource } from './Texture';

type Maker = (url: string) => Promise<Asset>;

const makeTexture: Maker = async (url) => new Texture((await host.remote(url, 'image')) as TextureSource);
const makeText: Maker = async (url) => new TextAsset((await host.remote(url, 'text')) as string);
const makeJson: Maker = async (url) => new JsonAsset(await host.remote(url, 'json'));
const makeAudio: Maker = async (url) => new AudioClip((await host.remote(url, 'audio')) as object);
const makeSkeleton: Maker = async (url) => new SkeletonData((await host.remote(url, 'json')) as SkeletonRig);

const byType = new Map<AssetClass, Maker>([
  [Texture, makeTexture],
  [TextAsset, makeText],
  [JsonAsset, makeJson],
  [AudioClip, makeAudio],
  [SkeletonData, makeSkeleton],
]);

const byExtension: Record<string, Maker> = {
  txt: makeText,
  atlas: makeText,
  json: makeJson,
  mp3: makeAudio,
  ogg: makeAudio,
  wav: makeAudio,
  m4a: makeAudio,
};

export async function makeRemote(url: string, type?: AssetClass): Promise<Asset> {
  const file = /([^/?#]*)([?#]|$)/.exec(url)![1];
  const extension = file.slice(file.lastIndexOf('.') + 1).toLowerCase();
  const make = (type && byType.get(type)) ?? byExtension[extension] ?? makeTexture;
  try {
    const asset = await make(url);
    asset.path = url;
    asset.name = file;
    return asset;
  } catch (error) {
    throw new Error(`Cannot load "${url}": ${(error as Error).message}`, { cause: error });
  }
}
