import type { RigKey as Key, RigAnimation as Motion, RigSlot as Slot } from '#engine/assets/SkeletonRig';

export type { RigBone as Bone, SkeletonRig as Rig } from '#engine/assets/SkeletonRig';
export type { Key, Motion, Slot };
export type Moves = NonNullable<Motion['bones']>;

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
