import { type Asset, type AssetClass, assets, SpriteFrame, Texture } from '#engine';

/** Art and sounds of the levels, by their addresses without extension: from the host at `root`, or with the game. */
export function fetchAsset<T extends Asset>(
  root: string,
  address: string,
  extension: string,
  type: AssetClass<T>,
): Promise<T> {
  if (!root) return assets.load(address, type);
  return new Promise((resolve, reject) => {
    assets.loadRemote(
      root + address + extension,
      (error, asset) => (error ? reject(error) : resolve(asset)),
      type,
    );
  });
}

export async function fetchFrame(root: string, address: string, extension: string): Promise<SpriteFrame> {
  if (!root) return fetchAsset(root, address, extension, SpriteFrame);
  return new SpriteFrame(await fetchAsset(root, address, extension, Texture));
}
