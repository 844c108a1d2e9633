import type { Node } from '#engine';

/** Types of targets that a marker at the edge of the screen can point to. */
export enum Type {
  RewardBuild = 1,
  RewardRole = 2,
  RewardPet = 3,
  Prop = 4,
  PropMagnet = 5,
  PropHp = 6,
  PropBox = 7,
}

/** A target that a marker can point to. */
export interface TrackedTarget {
  node: Node;
  trackType: Type;
  icon: string;
  /** Distance to the hero at the last target search. */
  d?: number;
}
