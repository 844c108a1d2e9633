/** Shared shapes of the skeletons: x to the right, y up, degrees counter-clockwise. */

export type Key = readonly [seconds: number, value: number, ease?: 'linear' | 'sine' | 'step'];
type Channel = 'angle' | 'x' | 'y' | 'scaleX' | 'scaleY';
/** Keys by bone; angles and places are added to the rest pose, scales multiply it. */
export type Moves = Record<string, Partial<Record<Channel, readonly Key[]>>>;

export interface Bone {
  name: string;
  parent?: string;
  x: number;
  y: number;
  angle?: number;
  scaleX?: number;
  scaleY?: number;
}

export interface Slot {
  name: string;
  bone: string;
  image: string | null;
  x?: number;
  y?: number;
  angle?: number;
  scaleX?: number;
  scaleY?: number;
  alpha?: number;
}

export interface Motion {
  length: number;
  bones?: Moves;
  slots?: Record<string, { alpha?: readonly Key[]; image?: readonly (readonly [number, string | null])[] }>;
  events?: readonly (readonly [number, string])[];
}

export interface Rig {
  size: readonly [number, number];
  /** Its origin is its middle, as that of effects and of whatever flies; others stand on theirs. */
  centred?: boolean;
  bones: readonly Bone[];
  slots: readonly Slot[];
  skins?: Record<string, Record<string, string | null>>;
  animations: Record<string, Motion>;
}

/** To and fro around the rest pose, once in `seconds`; `from` 1 starts the other way. */
export const sway = (amount: number, seconds: number, from: 1 | -1 = 1): Key[] => [
  [0, 0, 'sine'],
  [seconds * 0.25, amount * from, 'sine'],
  [seconds * 0.75, -amount * from, 'sine'],
  [seconds, 0],
];

/** Breathes between 1 and `size`. */
export const breathe = (size: number, seconds: number): Key[] => [
  [0, 1, 'sine'],
  [seconds / 2, size, 'sine'],
  [seconds, 1],
];

/** Through the given values at even steps. */
export const through = (seconds: number, ...values: number[]): Key[] =>
  values.map((value, i) => [(i * seconds) / (values.length - 1), value, 'sine']);

/** All slots fade between two moments. */
export const fade = (slots: readonly Slot[], from: number, to: number): Motion['slots'] =>
  Object.fromEntries(
    slots.map(({ name, alpha = 1 }) => [
      name,
      {
        alpha: [
          [from, alpha],
          [to, 0],
        ] as const,
      },
    ]),
  );
