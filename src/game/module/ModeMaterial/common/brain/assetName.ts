/** What a node's name says of the art that it lacks. */
export interface AssetName {
  folder: string;
  name: string;
  options: readonly string[];
}

/**
 * Nodes are named `[folder.]picture[,options]`, and after a "=" comes the name that they have in the game. "c" is the
 * common folder, "c.ui" one within it.
 */
export function readAssetName(nodeName: string, levelFolder: string): AssetName {
  const [assetName] = nodeName.split('=');
  const parts = assetName.split('.');
  const isCommon = parts[0] === 'c';
  let folder = levelFolder;
  if (parts.length === 2) folder = isCommon ? 'common' : parts[0];
  else if (parts.length === 3 && isCommon) folder = `common/${parts[1]}`;
  const [name, ...options] = (parts.length <= 3 ? parts.at(-1)! : assetName).split(',');
  return { folder, name, options };
}

/** Common pictures don't repeat their folder's name. */
export const fileNameOf = ({ folder, name }: AssetName): string =>
  folder.startsWith('common') ? name : `${folder}_${name}`;

/** The borders of a sliced picture, if the options name any: left, right, top, bottom. */
export function bordersOf({ options }: AssetName): (number | undefined)[] {
  const sizes = options[0] === 'one' ? options.slice(1) : options;
  return sizes.map((size) => (size === '' ? undefined : Number(size)));
}
