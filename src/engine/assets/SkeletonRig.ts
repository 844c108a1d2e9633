/** A figure as its file says it: y up, angles in degrees, counter-clockwise. */
export interface SkeletonRig {
  size: readonly [number, number];
  /** The origin is the middle of the size, not between the feet. */
  centred?: boolean;
  bones: readonly RigBone[];
  /** In drawing order. */
  slots: readonly RigSlot[];
  /** By name: the pictures that some slots show instead of their own. */
  skins?: Record<string, Record<string, string | null>>;
  animations: Record<string, RigAnimation>;
}

interface Placed {
  x: number;
  y: number;
  angle: number;
  scaleX: number;
  scaleY: number;
}

export interface RigBone extends Partial<Placed> {
  name: string;
  parent?: string;
  x: number;
  y: number;
}

/** Shows a picture at its place on a bone. */
export interface RigSlot extends Partial<Placed> {
  name: string;
  bone: string;
  image?: string | null;
  alpha?: number;
}

/** `in` starts slowly, `out` ends slowly, `sine` does both. */
export type RigEase = 'linear' | 'sine' | 'in' | 'out' | 'step';

/** When, what value, and how it goes on to the next key. */
export type RigKey = readonly [seconds: number, value: number, ease?: RigEase];

export interface RigAnimation {
  length: number;
  /** Angles and places are added to the rest pose, scales multiply it. */
  bones?: Record<string, Partial<Record<keyof Placed, readonly RigKey[]>>>;
  slots?: Record<
    string,
    { alpha?: readonly RigKey[]; image?: readonly (readonly [seconds: number, image: string | null])[] }
  >;
  events?: readonly (readonly [seconds: number, name: string])[];
}
