/** The asset that a node's name refers to, and the suffixes in that name. */
export interface AssetName {
  folder: string;
  name: string;
  nameSuffixes: readonly string[];
}

/**
 * Parses a node name of the form `[folder.]image[,suffixes][=finalName]`. The node is called `finalName` in the game.
 * The folder `c` stands for `common`, and `c.ui` for `common/ui`.
 */
export function parseAssetName(nodeName: string, levelFolder: string): AssetName {
  const [assetName] = nodeName.split('=');
  const parts = assetName.split('.');
  const isCommon = parts[0] === 'c';
  let folder = levelFolder;
  if (parts.length === 2) folder = isCommon ? 'common' : parts[0];
  else if (parts.length === 3 && isCommon) folder = `common/${parts[1]}`;
  const [name, ...nameSuffixes] = (parts.length <= 3 ? parts.at(-1)! : assetName).split(',');
  return { folder, name, nameSuffixes };
}

/** Returns the asset's file name. It begins with the folder name, except in common folders. */
export const getFileName = ({ folder, name }: AssetName): string =>
  folder.startsWith('common') ? name : `${folder}_${name}`;

/**
 * Returns the left, right, top and bottom borders of a sliced image, as defined by the suffixes in the node's name.
 * Missing borders are undefined.
 */
export function parseImageBorders({ nameSuffixes }: AssetName): (number | undefined)[] {
  const sizes = nameSuffixes[0] === 'one' ? nameSuffixes.slice(1) : nameSuffixes;
  return sizes.map((size) => (size === '' ? undefined : Number(size)));
}
