/** What a bundle has: path → its assets, one of each type at most. Written by the asset build. */
export interface Manifest {
  assets: Record<string, AssetEntry[]>;
}

export type AssetEntry = PictureEntry | DataEntry;

export interface PictureEntry {
  type: 'SpriteFrame';
  file: string;
  /** x, y, width, height in the file's pixels. */
  rect: [number, number, number, number];
  /** Untrimmed size in design pixels. */
  size: [number, number];
  /** Place of the pixels in the untrimmed picture: x, y from its lower left, width, height. Missing: all of it. */
  trim?: [number, number, number, number];
  /** Nine-slice insets: left, right, top, bottom. */
  border?: [number, number, number, number];
}

export interface DataEntry {
  type: 'Prefab' | 'SkeletonData' | 'TextAsset' | 'JsonAsset' | 'AudioClip';
  file: string;
  /** The file holds several assets, by their paths. */
  isPacked?: boolean;
  /** Paths of the assets that it needs. */
  uses?: string[];
}
