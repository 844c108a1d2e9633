import { type Asset, type AssetClass, assets, SkeletonData, SpriteFrame, Texture } from '#engine';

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

/** A figure from a host has its pictures beside its file, by the names that its slots give them. */
export async function fetchFigure(root: string, address: string): Promise<SkeletonData> {
  const figure = await fetchAsset(root, address, '.json', SkeletonData);
  const names = picturesOf(figure);
  // With the game they came along, or with the first who asked for this figure.
  if (!root || names.every((name) => figure.used(name, SpriteFrame))) return figure;
  const folder = address.slice(0, address.lastIndexOf('/') + 1);
  const load = async (name: string): Promise<SpriteFrame> => {
    const frame = await fetchFrame(root, folder + name, '.png');
    frame.path = name;
    return frame;
  };
  figure.loaded(await Promise.all(names.map(load)));
  return figure;
}

function picturesOf({ rig: { slots, skins = {}, animations } }: SkeletonData): string[] {
  const changes = Object.values(animations).flatMap((animation) => Object.values(animation.slots ?? {}));
  const names = [
    ...slots.map(({ image }) => image),
    ...Object.values(skins).flatMap((skin) => Object.values(skin)),
    ...changes.flatMap(({ image = [] }) => image.map(([, name]) => name)),
  ];
  return [...new Set(names.filter((name) => typeof name === 'string'))];
}
