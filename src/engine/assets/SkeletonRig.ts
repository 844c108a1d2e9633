/**
 * The contents of a skeleton file: bones, images and animations. The y axis points up, and angles are in degrees,
 * counter-clockwise.
 */
export interface SkeletonRig {
  size: readonly [number, number];
  /**
   * Whether the origin is the centre of the skeleton. Otherwise, the origin is between its feet, at the bottom centre.
   */
  hasCenteredOrigin?: boolean;
  bones: readonly RigBone[];
  /** The slots in drawing order. */
  slots: readonly RigSlot[];
  /** Replacement images for slots, by skin name and slot name. */
  skins?: Record<string, Record<string, string | null>>;
  animations: Record<string, RigAnimation>;
}

interface RigTransform {
  x: number;
  y: number;
  angle: number;
  scaleX: number;
  scaleY: number;
}

export interface RigBone extends Partial<RigTransform> {
  name: string;
  parent?: string;
  x: number;
  y: number;
}

/** Displays an image at a fixed offset from a bone. */
export interface RigSlot extends Partial<RigTransform> {
  name: string;
  bone: string;
  image?: string | null;
  alpha?: number;
}

/** `in` starts slowly, `out` ends slowly, and `sine` does both. `step` keeps the value until the next keyframe. */
export type RigEasing = 'linear' | 'sine' | 'in' | 'out' | 'step';

/** A keyframe: a time, the value at that time, and the easing towards the next keyframe. */
export type RigKeyframe = readonly [seconds: number, value: number, ease?: RigEasing];

export interface RigAnimation {
  length: number;
  /**
   * Keyframes by bone name and property. Positions and angles are added to the values of the rest pose, while scales
   * are multiplied by them.
   */
  bones?: Record<string, Partial<Record<keyof RigTransform, readonly RigKeyframe[]>>>;
  slots?: Record<
    string,
    { alpha?: readonly RigKeyframe[]; image?: readonly (readonly [seconds: number, image: string | null])[] }
  >;
  events?: readonly (readonly [seconds: number, name: string])[];
}
