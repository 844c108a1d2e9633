/** Lists the assets of a bundle by path. A path can have one asset of each type. The build writes this file. */
export interface Manifest {
  assets: Record<string, AssetEntry[]>;
}

export type AssetEntry = SpriteFrameEntry | DataAssetEntry;

export interface SpriteFrameEntry {
  type: 'SpriteFrame';
  file: string;
  /** Position and size of the picture in the image file: x, y, width and height in pixels. */
  rect: [number, number, number, number];
  /** Size of the image before trimming, in design pixels. */
  size: [number, number];
  /**
   * Area that is left after trimming, as x, y, width and height. It is measured from the lower left corner of the
   * untrimmed image. Default: the whole image.
   */
  trim?: [number, number, number, number];
  /** Nine-slice margins: left, right, top and bottom. */
  border?: [number, number, number, number];
}

export interface DataAssetEntry {
  type: 'Prefab' | 'SkeletonData' | 'TextAsset' | 'JsonAsset' | 'AudioClip';
  file: string;
  /** True if the file contains several assets, with their paths as keys. */
  isInSharedFile?: boolean;
  /** Paths of the assets that this asset uses. */
  uses?: string[];
}
