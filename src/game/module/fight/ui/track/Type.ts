import type { Node } from '#engine';

/** What markers at the screen's edge point to. */
export enum Type {
  RewardBuild = 1,
  RewardRole = 2,
  RewardPet = 3,
  Prop = 4,
  PropMagnet = 5,
  PropHp = 6,
  PropBox = 7,
}

/** Something that wants to be found. */
export interface Tracked {
  node: Node;
  trackType: Type;
  icon: string;
  /** Distance to the hero at the last search. */
  d?: number;
}
