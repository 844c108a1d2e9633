import { type Asset, type AssetClass, assets, SkeletonData, SpriteFrame, Texture } from '#engine';

/**
 * Loads an image, skeleton or sound. The path has no extension. The file is loaded from the server at `rootUrl`, or
 * from the game's own assets if `rootUrl` is empty.
 */
export function loadLevelAsset<T extends Asset>(
  rootUrl: string,
  assetPath: string,
  extension: string,
  type: AssetClass<T>,
): Promise<T> {
  if (!rootUrl) return assets.load(assetPath, type);
  return new Promise((resolve, reject) => {
    assets.loadRemote(
      rootUrl + assetPath + extension,
      (error, asset) => (error ? reject(error) : resolve(asset)),
      type,
    );
  });
}

export async function loadLevelSpriteFrame(
  rootUrl: string,
  assetPath: string,
  extension: string,
): Promise<SpriteFrame> {
  if (!rootUrl) return loadLevelAsset(rootUrl, assetPath, extension, SpriteFrame);
  return new SpriteFrame(await loadLevelAsset(rootUrl, assetPath, extension, Texture));
}

/**
 * Loads a skeleton and its images. On a server, the images are separate files in the skeleton's folder, and the slots
 * of the skeleton contain their names.
 */
export async function loadLevelSkeleton(rootUrl: string, assetPath: string): Promise<SkeletonData> {
  const skeleton = await loadLevelAsset(rootUrl, assetPath, '.json', SkeletonData);
  const names = getImageNames(skeleton);
  // The images are already loaded if they are part of the game, or if this skeleton was requested before.
  if (!rootUrl || names.every((name) => skeleton.findDependency(name, SpriteFrame))) return skeleton;
  const folder = assetPath.slice(0, assetPath.lastIndexOf('/') + 1);
  const load = async (name: string): Promise<SpriteFrame> => {
    const frame = await loadLevelSpriteFrame(rootUrl, folder + name, '.png');
    frame.path = name;
    return frame;
  };
  skeleton.finishLoading(await Promise.all(names.map(load)));
  return skeleton;
}

function getImageNames({ rig: { slots, skins = {}, animations } }: SkeletonData): string[] {
  const slotAnimations = Object.values(animations).flatMap((animation) =>
    Object.values(animation.slots ?? {}),
  );
  const names = [
    ...slots.map(({ image }) => image),
    ...Object.values(skins).flatMap((skin) => Object.values(skin)),
    ...slotAnimations.flatMap(({ image = [] }) => image.map(([, name]) => name)),
  ];
  return [...new Set(names.filter((name) => typeof name === 'string'))];
}
