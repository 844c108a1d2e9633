import { type Asset, type AssetClass, assets, SpriteFrame, Texture } from '#engine';
import { ASSET_LOCAL_BUNDLE, domain } from '../LevelConstant';

/** Art and sounds of the levels, by their addresses without extension. */
export function fetchAsset<T extends Asset>(
  address: string,
  extension: string,
  type: AssetClass<T>,
  root = domain,
): Promise<T> {
  return new Promise((resolve, reject) => {
    const done = (error: Error | null, asset: T) => (error ? reject(error) : resolve(asset));
    if (ASSET_LOCAL_BUNDLE) assets.bundle(ASSET_LOCAL_BUNDLE)!.load(address, type, null, done);
    else assets.loadRemote(root + address + extension, done, type);
  });
}

export async function fetchFrame(address: string, extension: string, root?: string): Promise<SpriteFrame> {
  if (ASSET_LOCAL_BUNDLE) return fetchAsset(address, extension, SpriteFrame);
  return new SpriteFrame(await fetchAsset(address, extension, Texture, root));
}
