/** Lists the assets of a bundle by path, with at most one of each type per path. Written by the asset build. */
export interface Manifest {
  assets: Record<string, AssetEntry[]>;
}

export type AssetEntry = SpriteFrameEntry | DataAssetEntry;

export interface SpriteFrameEntry {
  type: 'SpriteFrame';
  file: string;
  /** x, y, width and height in pixels of the file. */
  rect: [number, number, number, number];
  /** Untrimmed size in design pixels. */
  size: [number, number];
  /**
   * Area of the packed pixels within the untrimmed image: x, y (from the lower left), width, height. Default: all of
   * it.
   */
  trim?: [number, number, number, number];
  /** Nine-slice insets: left, right, top, bottom. */
  border?: [number, number, number, number];
}

export interface DataAssetEntry {
  type: 'Prefab' | 'SkeletonData' | 'TextAsset' | 'JsonAsset' | 'AudioClip';
  file: string;
  /** True if the file holds several assets, by path. */
  isPacked?: boolean;
  /** Paths of the assets that this one needs. */
  uses?: string[];
}
