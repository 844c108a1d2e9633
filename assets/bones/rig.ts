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

/** The same so many times over; it ends as it begins. */
export const again = (keys: readonly Key[], times: number): Key[] => {
  const [, , begins] = keys[0];
  const [seconds, last] = keys[keys.length - 1];
  const round = [...keys.slice(0, -1), [seconds, last, begins] as const];
  return Array.from({ length: times }, (_, i) =>
    round.slice(i && 1).map(([at, value, ease]): Key => [at + i * seconds, value, ease]),
  ).flat();
};

/** Breathes between 1 and `size`. */
export const breathe = (size: number, seconds: number): Key[] => [
  [0, 1, 'sine'],
  [seconds / 2, size, 'sine'],
  [seconds, 1],
];

/** Through the given values at even steps. */
export const through = (seconds: number, ...values: number[]): Key[] =>
  values.map((value, i) => [(i * seconds) / (values.length - 1), value, 'sine']);

/** A blow that lands within its motion: drawn back slowly, struck in a blink, a little too far, and home. */
export const blow = (seconds: number, back: number, struck: number): Key[] => [
  [0, 0, 'sine'],
  [seconds * LANDS, back, 'in'],
  [seconds * (LANDS + 0.1), struck, 'out'],
  [seconds * (LANDS + 0.18), struck * 1.15, 'sine'],
  [seconds, 0],
];
const LANDS = 0.6;
/** The moment in which such a blow lands. */
export const landing = (seconds: number): number => seconds * (LANDS + 0.1);

/** A blow that landed when its motion began, as shots leave with the first frame: held, then home with a swing. */
export const recoil = (seconds: number, struck: number): Key[] => [
  [0, struck, 'out'],
  [seconds * 0.25, struck * 1.12, 'sine'],
  [seconds * 0.75, struck * -0.12, 'sine'],
  [seconds, 0],
];

/** The same for sizes, which rest at 1. */
export const sized = (keys: readonly Key[]): Key[] => keys.map(([at, value, ease]) => [at, 1 + value, ease]);

/** One foot's way in a walk: lifted in the first half, or in the second, while the other one stands. */
export const step = (seconds: number, isFirst: boolean, stride: number, lift: number): Moves[string] => {
  const half = seconds / 2;
  const up = isFirst ? 0 : half;
  const down = up + half;
  const rest: Key[] = isFirst ? [[seconds, 0]] : [[0, 0]];
  const raised: Key[] = [
    [up, 0, 'out'],
    [up + half / 2, lift, 'in'],
    [down, 0],
  ];
  return {
    y: isFirst ? [...raised, ...rest] : [...rest, ...raised],
    angle: isFirst
      ? [
          [0, -stride, 'sine'],
          [half, stride],
          [seconds, -stride],
        ]
      : [
          [0, stride],
          [half, -stride, 'sine'],
          [seconds, stride],
        ],
  };
};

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
