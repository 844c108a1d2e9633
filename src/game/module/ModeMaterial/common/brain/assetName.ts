/** The asset that a node's name refers to, and its options. */
export interface AssetName {
  folder: string;
  name: string;
  options: readonly string[];
}

/**
 * Nodes are named `[folder.]image[,options]`. An optional "=" is followed by the name that the node has in the game.
 * The folder "c" is the common folder, and "c.ui" is a folder inside it.
 */
export function parseAssetName(nodeName: string, levelFolder: string): AssetName {
  const [assetName] = nodeName.split('=');
  const parts = assetName.split('.');
  const isCommon = parts[0] === 'c';
  let folder = levelFolder;
  if (parts.length === 2) folder = isCommon ? 'common' : parts[0];
  else if (parts.length === 3 && isCommon) folder = `common/${parts[1]}`;
  const [name, ...options] = (parts.length <= 3 ? parts.at(-1)! : assetName).split(',');
  return { folder, name, options };
}

/** The name of a file begins with its folder's name, except in common folders. */
export const getFileName = ({ folder, name }: AssetName): string =>
  folder.startsWith('common') ? name : `${folder}_${name}`;

/** Returns the borders of a sliced image from the options: left, right, top and bottom. Missing ones are undefined. */
export function getBorders({ options }: AssetName): (number | undefined)[] {
  const sizes = options[0] === 'one' ? options.slice(1) : options;
  return sizes.map((size) => (size === '' ? undefined : Number(size)));
}
